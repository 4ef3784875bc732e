/*
 * Decides what a tap on the share button leads to, and carries out the share. The checks run in a
 * set order: is the activity open, is the user logged in, has he reached the top reward, and has
 * he received all of them. Below the top the link is sent; above it he is led to his unclaimed
 * prizes or to a new round. A new round reloads the activity and then passes through the same
 * checks.
 */
import { LOGIN_ENDED } from '@contract/api/endpoint'
import type { InviteActivity } from '@contract/records/invitation'
import type { Id } from '@contract/records/id'
import { ref } from 'vue'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { isLoggedIn } from '@/domain/session/loginGuard'
import { shareToWeChat } from '@/domain/sharing/shareToWeChat'
import { buildLink } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { settings } from '@/settings'
import { oneAtATime } from '@/utils/oneAtATime'
import { closedText, ENDED, isAllReceived, isTopReached } from './ladder'
import type { Windows, WxShareMode } from './windows'

const INVITE = '立即邀请好友'
const AGAIN = '再次参与'

export const Visit = { Open: 1, Chat: 2, Moments: 3 } as const

const inviteLink = ({ invite_token }: InviteActivity, id: Id) =>
  settings.web_url + buildLink('pages/invite/invite', { id, invite_token })

interface Host {
  id: Id
  windows: Windows
  activity: () => InviteActivity | undefined
  /** Answers whether what was under way may go on. */
  reload: () => Promise<boolean>
  askLogin: () => unknown
}

export function createSharing({ id, windows, activity, reload, askLogin }: Host) {
  // More than a label: share compares it with 再次参与 to choose between joining again and sharing.
  const shareBtnText = ref(INVITE)

  async function visit(type: number) {
    const fields = { activity_id: id, type, source: 1 }
    const reply = await unlessLost(getData_silent(apiTable.invite.invitationVisit, 'POST', fields))
    // A lost reply or a code of 0 gives no text, so only a refusal that brings a message is shown.
    const text = reply?.code && (reply.message ?? reply.msg)
    if (text) void showToast({ title: text })
  }

  async function send(mode: WxShareMode) {
    // What came for a visitor would name nobody in the link.
    if (!activity()?.invite_token && !(await reload())) return
    // Read again, because the reload above may have brought another record with the token that was
    // missing.
    const shared = activity()
    if (!shared?.invite_token) return void askLogin()
    const isChat = mode === 'shareToWeiXin'
    // Reported before the share opens and not waited for, so it counts the attempt and not its
    // success.
    void visit(isChat ? Visit.Chat : Visit.Moments)
    const { share_title: title, share_sub_title: summary, share_img: picture } = shared
    await shareToWeChat(isChat ? 'WXSceneSession' : 'WXSceneTimeline', { title, summary, picture, href: inviteLink(shared, id) })
  }

  /** Begins a new round, in which the share goes on. */
  const joinAgain = oneAtATime(async (mode: WxShareMode) => {
    const request = getData_silent(apiTable.invite.invitationAgainJoin, 'POST', { activity_id: id })
    const reply = await answerToTap(request, { askLogin })
    // The new round may have begun all the same.
    if (!reply) return void (await reload())
    if (reply.code === LOGIN_ENDED) return
    void showToast({ title: reply.message ?? reply.msg ?? '' })
    if (reply.code !== 0) return
    // Button and window are set back before the reload, so they are right even if it fails and the
    // share goes no further.
    beginRound()
    // The fresh figures go through all the checks once more, as the invitations counted for the
    // old round say nothing about the new one.
    if (await reload()) await shareNow(mode)
  })

  function beginRound() {
    shareBtnText.value = INVITE
    windows.againShow = false
  }

  async function shareNow(mode: WxShareMode) {
    const info = activity()
    if (!info) return
    const closed = closedText(info)
    // A tap on an ended activity is still reported, as a chat visit whatever the mode; one that
    // has not begun is not.
    if (closed === ENDED) void visit(Visit.Chat)
    if (closed) return void showToast({ title: closed, duration: 2000 })
    if (!isLoggedIn()) return void askLogin()
    if (!isTopReached(info)) return send(mode)
    // The mode is kept with the window, so that the new round can go on with the share the user
    // had chosen.
    if (isAllReceived(info)) Object.assign(windows, { againShow: true, wxShareMode: mode })
    else windows.unclaimed = true
  }

  return {
    shareBtnText,
    visit,
    share: oneAtATime((mode: WxShareMode) => (shareBtnText.value === AGAIN ? joinAgain(mode) : shareNow(mode))),
    joinAgain,
    beginRound,
    // Closing the offer does not drop it: the button now reads 再次参与, and its next tap joins again
    // directly.
    putOff() {
      windows.againShow = false
      shareBtnText.value = AGAIN
    },
  }
}
