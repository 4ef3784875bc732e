/*
 * Carries a share from the tap to the notice about the earned turn. Each way in first makes its
 * own check of the user and the wheel, then the shared routine has the server register the task,
 * builds a card around the id it got back and hands that to WeChat. The texts and pictures of the
 * card are kept on the activity and renewed with each share, while open windows and notices are
 * changed through the shared windows.
 */
import { LOGIN_ENDED } from '@contract/api/endpoint'
import { TaskType, type ShareContent, type ShareContents } from '@contract/records/wheel'
import type { Id } from '@contract/records/id'
import { apiTable } from '@/domain/server/apiTable'
import { askMasked } from '@/domain/server/askMasked'
import { getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { shareToWeChat, type ShareScene } from '@/domain/sharing/shareToWeChat'
import { compressImage, getImageInfo } from '@/platform/media'
import { buildLink } from '@/platform/pages'
import { getSystemInfo } from '@/platform/systemInfo'
import { showToast } from '@/platform/toast'
import { settings } from '@/settings'
import { oneAtATime } from '@/utils/oneAtATime'
import { isLogin, type Activity } from './activity'
import { isOpen, mayAct } from './gate'
import { News, type Windows } from './windows'

/** The server has counted the share. */
const COUNTED = 2

const wheelLink = (taskId: Id, id: Id) => settings.web_url + buildLink('pages/prizeRound/prizeRound', { taskId, id })

/**
 * A mobile content with a picture overrides the usual one field by field, so what it leaves out is
 * still filled; without a picture it is ignored as a whole.
 */
const contentOf = ({ mobile, default: usual }: ShareContents): ShareContent =>
  'image' in mobile && mobile.image ? { ...usual, ...mobile } : usual

/** The moments show pictures larger than a chat does. */
async function forMoments(picture: string) {
  if (getSystemInfo().platform === 'android') return picture
  // Outside Android each side shrinks to six tenths, so 1000 by 800 becomes 600 by 480.
  const { width, height } = await getImageInfo(picture)
  return compressImage({ src: picture, width: width * 0.6, height: height * 0.6, quality: 20 })
}

export function createSharing(activity: Activity, windows: Windows) {
  /** The content of the next share. */
  async function postActivityShare() {
    const reply = await unlessLost(getData_silent(apiTable.lottery.activity_share, 'POST', { activity_id: activity.id }))
    if (reply?.code !== 0) return
    if (activity.lotteryData) activity.lotteryData.share_list = reply.data
    return reply.data
  }

  /** Each share has a link of its own, by which the server knows who has helped whom. */
  const getCheckActivity = oneAtATime(async (task_type: number, scene: ShareScene = 'WXSceneSession', keepsStop = false) => {
    const fields = { task_type, activity_id: activity.id }
    const ask = () => getData_silent(apiTable.lottery.check_activity, 'POST', fields)
    const reply = await askMasked(ask, { askLogin: isLogin })
    if (reply?.code === LOGIN_ENDED) return
    const shareId = reply?.data?.id
    // Without an id there is no link to share, so the attempt ends here, with the server's message
    // if it sent one.
    if (!reply || !shareId) return void (reply?.msg && showToast({ title: reply.msg }))
    Object.assign(windows, { isMiss: false, isShareBox: false, isWin: false, ...(!keepsStop && { isStop: false }) })
    // The request starts now but is waited for only where the activity holds no content yet.
    // Otherwise this share uses what is there, and the reply replaces it for the next one.
    const next = postActivityShare()
    // Whoever is kept out of the wheel has had nothing from it yet.
    const share_list = activity.lotteryData?.share_list ?? (await next)
    if (!share_list) return

    const { image, title, sub_title } = contentOf(share_list)
    const card = { title, summary: sub_title, href: wheelLink(shareId, activity.id), picture: image }
    const isShared = await shareToWeChat(scene, scene === 'WXSceneTimeline' ? { ...card, fit: forMoments } : card)
    if (!isShared) return
    // The code dates from the check made before the share, but the notice waits until the share
    // has gone through.
    if (reply.code === COUNTED) windows.tellNews(News.Shared, reply.msg)
    if (task_type !== TaskType.Invite) await activity.getActivityInfo()
  })

  return {
    async toShare(type: number) {
      windows.toClearClose()
      if (await mayAct(activity, windows)) await getCheckActivity(type)
    },
    /** From the notice that asks for it, which stays. */
    async toShareLJYQ() {
      // mayAct would turn away whoever the server stops today, and this notice is meant for just
      // such a user, so only isOpen is asked. The last argument leaves isStop as it is.
      if (await isOpen(activity)) await getCheckActivity(TaskType.Invite, 'WXSceneSession', true)
    },
    async getCheckActivityFriend() {
      windows.isShareBox = false
      await getCheckActivity(TaskType.Share, 'WXSceneTimeline')
    },
    async headShare() {
      if (await isLogin()) windows.isShareBox = true
    },
  }
}
