import type { FlashGoods } from '@contract/records/flashSale'
import { computed, ref } from 'vue'
import { useSecondsLeft } from '@/domain/timing/secondsLeft'
import { setTimeList } from './countdownParts'

/** Long ago, as the server has told. */
const OVER = 1

/** Counts to a sale's start and then to its end by the server's clock, whatever the phone's own shows. */
export function useFlashCountdown(askAgain: () => unknown) {
  const length = ref(0)
  const end = ref(0)
  const untilEnd = useSecondsLeft(
    () => end.value,
    () => end.value > OVER && askAgain(),
  )

  const isToCome = computed(() => untilEnd.value > length.value)
  const left = computed(() => setTimeList(isToCome.value ? untilEnd.value - length.value : untilEnd.value))

  return {
    isToCome,
    isOver: computed(() => !!end.value && untilEnd.value === 0),
    days: computed(() => left.value.d),
    /** Hours, minutes and seconds of the last day. */
    clock: computed(() => [left.value.h, left.value.m, left.value.s]),
    follow({ begin_time, end_time, now_time }: FlashGoods['miaosha']) {
      length.value = Number(end_time) - Number(begin_time)
      const left = Number(end_time) - Number(now_time)
      end.value = left > 0 ? Date.now() + left * 1000 : OVER
    },
  }
}
