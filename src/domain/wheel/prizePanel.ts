/*
 * Keeps the list of what a user has won at one wheel, narrowed to one kind, and starts what can be
 * done with a prize. The chosen kind lives in one ref that the pager's request reads when it is
 * sent, so whoever changes it sets the ref first and restarts the list afterwards. A cash prize
 * taken from the list is put into the shared windows as the current win, and the payout reports
 * back into those same windows.
 */
import { PrizeType, type WinningRecord } from '@contract/records/prize'
import { ref } from 'vue'
import { createPager } from '@/domain/lists/pager'
import { takePrizeStep } from '@/domain/prizes/prizeLinks'
import type { PrizeAct } from '@/domain/prizes/prizeSteps'
import { useCashOut } from '@/domain/prizes/useCashOut'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { useAudioPlayer } from '@/platform/audio'
import { vibrateLong } from '@/platform/haptics'
import { settings } from '@/settings'
import { isLogin, type Activity } from './activity'
import type { Windows } from './windows'

export const prizeClassifyList = [
  { key: 0, name: '全部' },
  { key: PrizeType.Balance, name: '红包' },
  { key: PrizeType.Coupon, name: '优惠券' },
  { key: PrizeType.Goods, name: '实物' },
  { key: PrizeType.VirtualCard, name: '虚拟卡' },
] as { key: number; name: string }[]

const SOUND_DELAY = 500

/** What the user has won at this wheel, and how he comes to it. */
export function usePrizePanel(activity: Activity, windows: Windows, inter_flag: string) {
  /** A tab's kind, or that of the last win. */
  const prizeIndex = ref(0)
  const list = createPager({
    ask: (page) =>
      getData(apiTable.lottery.activity_inner, 'POST', { inter_flag, activity_id: activity.id, page, type: prizeIndex.value }),
    keyOf: ({ id }) => id,
  })

  const sounds = useAudioPlayer()
  const payout = useCashOut({
    // The windows are only shallowly reactive, so the win is replaced by a copy; a change inside
    // the old object would go unnoticed.
    bound(user_red_info) {
      if (windows.winningData) windows.winningData = { ...windows.winningData, user_red_info }
    },
    ended(outcome) {
      if (outcome !== 'paid') return
      windows.toClearClose()
      vibrateLong()
      setTimeout(() => void sounds.play(settings.receivedSound), SOUND_DELAY)
    },
  })

  function payOut({ id: winning_id, exchange_red_price: red_price, user_red_info }: WinningRecord) {
    // This has to come first, since it also sets isWin to false and would otherwise close the
    // window raised below.
    windows.toClearClose()
    windows.winningData = { type: PrizeType.Cash, red_price, user_red_info, winning_id }
    windows.isWin = true
  }

  return {
    prizeIndex,
    list,
    payout,
    /** Without a kind the panel opens on that of the last win. */
    async toPrize(type?: number) {
      if (!(await isLogin())) return
      windows.isWin = false
      // An explicit 0 stays "all", because ?? gives way only to null and undefined. With no type
      // and a last win of type "3" the panel opens on 3, and without a win on 0.
      prizeIndex.value = type ?? Number(windows.winningData?.type ?? 0)
      windows.isPrize = true
      await list.restart()
    },
    handlerPrizeClassify(type: number) {
      prizeIndex.value = type
      void list.restart()
    },
    act: (prize: WinningRecord, act: PrizeAct) => void takePrizeStep(prize, act, { cashOut: payOut }),
  }
}
