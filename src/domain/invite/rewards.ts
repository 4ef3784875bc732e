/*
 * Hands out the rewards of an invitation activity and steers the windows around them. A tap on a
 * box either claims its prize or makes it wobble; a further action claims all that is left. Both
 * claims play an opening animation, show what was won and reload the activity. The flag
 * isParticipation links the steps: claiming all sets it, and closing the prizes then offers a new
 * round.
 */
import { LOGIN_ENDED, type Reply } from '@contract/api/endpoint'
import type { InvitePrize, InviteRung } from '@contract/records/invitation'
import type { Id } from '@contract/records/id'
import { reactive } from 'vue'
import { goUse } from '@/domain/coupons/couponRoute'
import { foundIn } from '@/domain/loading/found'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData, getData_silent } from '@/domain/server/request'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'
import { CLAIM } from './ladder'
import type { Windows } from './windows'

/** In ms. */
const [WOBBLE, OPENING, OPENING_ALL, OPENING_GIFT, BREATH] = [1450, 1450, 1500, 4000, 100]

const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time))

interface Host {
  id: Id
  windows: Windows
  reload: () => unknown
  askLogin: () => unknown
}

export function createRewards({ id, windows, reload, askLogin }: Host) {
  /** The boxes that wobble, by their place on the ladder. */
  const shakeObj = reactive(new Set<number>())

  function show(prizes: InvitePrize | InvitePrize[]) {
    Object.assign(windows, { prizeShow: true, prizeSource: prizes })
  }

  /** The server may have handed it out before its answer got lost. */
  function explain(reply: Reply | undefined) {
    // With no reply, or one that reports success without a prize, only a reload can tell what the
    // user owns now. An ended login gets no toast, and any other code shows the server's message.
    if (!reply?.code) void reload()
    else if (reply.code !== LOGIN_ENDED) void showToast({ title: reply.message ?? reply.msg ?? '' })
  }

  const claim = oneAtATime(async (prize_id: Id) => {
    windows.luckyDrawShow = true
    // The animation runs its time before the request goes out, so it is seen in full however fast
    // the server answers.
    await pause(OPENING)
    const fields = { activity_id: id, source: 1, prize_id }
    const reply = await answerToTap(getData(apiTable.invite.invitationReceive, 'POST', fields), { showsAtOnce: true, askLogin })
    // Closed before the reply is looked at, so the animation does not stay up after a failure.
    windows.luckyDrawShow = false
    const prize = foundIn(reply)
    if (!prize) return explain(reply)
    show(prize)
    void reload()
  })

  async function wobble(place: number) {
    // A second tap during the wobble would let the first timer cut the new one short.
    if (shakeObj.has(place)) return
    shakeObj.add(place)
    await pause(WOBBLE)
    shakeObj.delete(place)
  }

  function closePrizes() {
    Object.assign(windows, { prizeShow: false, prizeSource: undefined })
  }

  return {
    shakeObj,
    handleGiftBox({ id: prize }: InviteRung, place: number, { text, status }: { text: string; status: string }) {
      // The tip's text decides: a reward ready to claim has an empty status, one still out of
      // reach has 'reinvite', and one already received matches neither, so its tap does nothing.
      if (text === CLAIM) void claim(prize)
      else if (status === 'reinvite') void wobble(place)
    },
    claimAll: oneAtATime(async () => {
      const fields = { activity_id: id, source: 1 }
      const reply = await answerToTap(getData_silent(apiTable.invite.invitationBatchReceive, 'POST', fields), { askLogin })
      const prizes = foundIn(reply)
      if (!prizes) return explain(reply)
      // Unlike a single claim, the animation starts only after the prizes are in. A failure leaves
      // the window for unclaimed prizes open for another try.
      Object.assign(windows, { unclaimed: false, luckyDrawShow: true })
      await pause(OPENING_ALL)
      Object.assign(windows, { luckyDrawShow: false, isParticipation: true })
      // A lone prize is passed as itself and several as a list, so prizeSource has two shapes that
      // its readers must tell apart.
      show(prizes.length === 1 ? prizes[0]! : prizes)
      void reload()
    }),
    async hiddenGiftBox() {
      const { isParticipation } = windows
      closePrizes()
      if (!isParticipation) return
      // Reset at once, so that closing a later single prize does not offer a new round again.
      windows.isParticipation = false
      await pause(BREATH)
      // No share button was tapped on this way, so the new round is given the chat as its target.
      Object.assign(windows, { againShow: true, wxShareMode: 'shareToWeiXin' })
    },
    /** Whoever goes shopping is not asked to begin anew when he closes a later prize. */
    closeGiftBox({ params }: InvitePrize) {
      closePrizes()
      windows.isParticipation = false
      void goUse(params ?? {}, { unlistedToCategories: true })
    },
    async openWonderment() {
      Object.assign(windows, { wondermentShow: false, luckyDrawShow: true })
      await pause(OPENING_GIFT)
      windows.luckyDrawShow = false
      if (windows.invitationParams) show(windows.invitationParams)
      // Emptied once shown, so that the same gift does not appear a second time.
      windows.invitationParams = undefined
    },
  }
}
