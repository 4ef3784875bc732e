import type { JumpLink } from '@contract/records/jumpLink'
import type { DrawnPrize } from '@contract/records/wheel'
import type { PayoutAccount } from '@contract/records/prize'
import type { Id } from '@contract/records/id'
import { shallowReactive } from 'vue'

/** The last win, or a cash prize of the list that is to be paid out. */
interface WinningData extends Partial<DrawnPrize> {
  /** Turns left. */
  num?: number | string
  winning_id: Id
  user_red_info: PayoutAccount
}

/** Which kind of news the notice about earned turns brings. */
export const News = { Shared: 1, Browsed: 3 } as const

/** What lies above the wheel, and what it says. */
export function createWindows() {
  const windows = shallowReactive({
    isRule: false,
    isWinning: false,
    isTask: false,
    isPrize: false,
    isShareBox: false,

    isWin: false,
    isMiss: false,
    winningData: undefined as WinningData | undefined,

    isStopDraw: false,
    isStopDrawMsg: '',

    isStop: false,
    stopMsg: '',
    /** The server's code that raised it. */
    isStopNew: 0,
    placeAnOrderInfo: undefined as JumpLink | undefined,

    isGetNum: false,

    isShare: false,
    isShareInvite: News.Shared as number,
    isShareMsg: '',
    /** Waits behind the notice before it. */
    isShareGift: '',

    isGift: false,
    isGiftMsg: '',

    toClearClose() {
      Object.assign(windows, { isRule: false, isWinning: false, isTask: false, isPrize: false, isShareBox: false, isWin: false, isMiss: false })
    },
    /** None of it concerns a visitor. */
    forgetNews() {
      Object.assign(windows, { isWin: false, isMiss: false, winningData: undefined, isStopDraw: false, isStop: false })
      Object.assign(windows, { isGetNum: false, isShare: false, isShareGift: '', isGift: false })
    },
    stop(code: number, stopMsg = '') {
      Object.assign(windows, { isStop: true, isStopNew: code, stopMsg })
    },
    tellNews(kind: number, isShareMsg = '') {
      Object.assign(windows, { isShare: true, isShareInvite: kind, isShareMsg })
    },
  })
  return windows
}

export type Windows = ReturnType<typeof createWindows>
