import type { FlashGoods } from '@contract/records/flashSale'
import { computed, ref } from 'vue'
import { useSecondsLeft } from '@/domain/timing/secondsLeft'
import { setTimeList } from './countdownParts'

/** Counts to a sale's start and then to its end by the server's clock, whatever the phone's own shows. */
export function useFlashCountdown() {
  const length = ref(0)
  const end = ref(0)
  const untilEnd = useSecondsLeft(() => end.value)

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
      end.value = Date.now() + (Number(end_time) - Number(now_time)) * 1000
    },
  }
}
