/*
 * Builds the state of one invitation page from an activity loader, rewards, sharing and a common
 * set of window flags. The loader is given receive, which sets title and background, then either
 * clears the unclaimed flag or has sharing begin a round, and greets whoever came by a shared
 * link. The greeting leaves its verdict in hasEnded, which both ways of reloading consult once the
 * load is over. Setup starts a load itself; a later show repeats it only after a visit to the
 * login page or a fresh login.
 */
import type { InviteActivity, InvitePrize } from '@contract/records/invitation'
import { ref } from 'vue'
import { usePullToRefresh } from '@/domain/loading/usePullToRefresh'
import { isLoggedIn, offerLogin } from '@/domain/session/loginGuard'
import { changeStoredUser, storedUser } from '@/domain/session/user'
import { getImageInfo } from '@/platform/media'
import { buildLink, onShow, usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { createActivity } from './activity'
import { closedText, isAllReceived } from './ladder'
import { createRewards } from './rewards'
import { createSharing, Visit } from './sharing'
import { createWindows } from './windows'

/** What the login has brought is told once. */
function takeInvitation() {
  const user = storedUser()
  changeStoredUser({ invitation: null })
  return user?.invitation
}

export function useInvitePage() {
  const page = usePage()
  const { id = '1', invite_token, source = '', activityId, time } = page.options
  const windows = createWindows()
  const activity = createActivity(id, receive)
  const rewards = createRewards({ id, windows, reload: getActivityInfo, askLogin })
  const sharing = createSharing({ id, windows, activity: () => activity.activityInfo, reload: getActivityInfo, askLogin })

  const bgImage = ref('')
  const selfLoading = ref(true)
  const viewObj = ref<'rankingList' | 'record'>('rankingList')
  let isVisitor = !isLoggedIn()
  /** The login page has been opened, whatever came of it. */
  let forcedRefresh = false
  /** The last answer ended with what the shared link has to say. */
  let hasEnded = false

  async function askLogin() {
    const invitation = invite_token && { invite_token, source }
    // An empty or missing token spreads to nothing, so the login link then carries invite_id
    // alone.
    forcedRefresh = await offerLogin(buildLink('/pages/login/login', { invite_id: id, ...invitation }))
  }

  function receive(info: InviteActivity) {
    page.setTitle(info.title)
    // Once a picture has loaded, later answers leave it alone; after a failure the next answer
    // tries again.
    if (!bgImage.value) void loadBackground(info.bg_img)
    if (isAllReceived(info)) windows.unclaimed = false
    else sharing.beginRound()
    hasEnded = !!invite_token && greet(info)
  }

  async function loadBackground(picture: string) {
    const isThere = await getImageInfo(picture).catch(() => undefined)
    if (isThere) bgImage.value = picture
    selfLoading.value = false
  }

  /** Tells who comes from a shared link what it brings him. Answers whether that was all. */
  function greet(info: InviteActivity) {
    // A closed activity returns before takeInvitation, so the stored invitation is left untouched.
    const closed = closedText(info)
    if (closed) {
      void showToast({ title: closed, duration: 2000 })
      return true
    }
    if (!isLoggedIn()) void askLogin()
    const invitation = takeInvitation()
    if (invitation?.is_new) {
      Object.assign(windows, { invitationParams: invitation as InvitePrize, wondermentShow: true })
      return true
    }
    if (invitation || isLoggedIn()) setTimeout(() => (windows.oldUserShow = true), 200)
    return false
  }

  async function getActivityInfo() {
    const outcome = await activity.load()
    // Without an earlier activityInfo no toast appears here, and the failure is left to
    // activity.problem.
    if (outcome === 'failed' && activity.activityInfo && activity.problem?.reason) {
      void showToast({ title: activity.problem.reason })
    }
    return outcome === 'loaded' && !hasEnded
  }

  usePullToRefresh(
    {
      async load() {
        const outcome = await activity.load()
        // After a closing toast or a new user's gift, a good load is not reported to the refresher
        // as 'loaded'.
        return outcome === 'loaded' && hasEnded ? 'overtaken' : outcome
      },
      get problem() {
        return activity.problem
      },
    },
    { refreshed: { title: '刷新成功', duration: 1000 } },
  )
  onShow(() => {
    // Compared before isVisitor is overwritten: a visitor who returns logged in gives true once,
    // and the next show gives false.
    const hasLoggedIn = isVisitor && isLoggedIn()
    isVisitor = !isLoggedIn()
    if (!forcedRefresh && !hasLoggedIn) return
    forcedRefresh = false
    void getActivityInfo()
  })
  void getActivityInfo()
  void sharing.visit(Visit.Open)

  return {
    activity,
    windows,
    rewards,
    sharing,
    bgImage,
    selfLoading,
    viewObj,
    /** The page is browsed for the prize wheel's sake. */
    browsing: time ? { time: Number(time), activityId: Number(activityId) } : undefined,
  }
}

export type InvitePage = ReturnType<typeof useInvitePage>
