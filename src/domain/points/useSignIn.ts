import type { SignedIn } from '@contract/records/points'
import { computed, ref, shallowReactive } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { onShow } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { waitVisibly } from '@/platform/waiting'
import { isSet } from '@/utils/flags'
import { oneAtATime } from '@/utils/oneAtATime'
import { daysIn, monthBeside, monthName, weekdayOf } from './calendar'

const monthOf = (day: string) => day.slice(0, 'yyyy-mm'.length)

const weeks = ['日', '一', '二', '三', '四', '五', '六'].map((day) => ({ day }))

/** Signing in for points once a day, and the days on which the user has done so. */
export function useSignIn() {
  /** Such as 2026-01; empty until the shop has told which one it is. */
  const month = ref('')
  /** The calendar keeps the month that it knows until this one has come. */
  let wanted = ''
  const currentDay = ref('')
  let shopDay = ''
  const modal = shallowReactive({ register_rule: false, result: undefined as SignedIn | undefined })

  const record = createLoader({
    ask: () => getData(apiTable.integralmall.explain, 'GET', { month: wanted }),
    onRecord({ today }) {
      month.value = wanted || monthOf(today)
      if (today !== shopDay) beginDay(today)
    },
  })

  /** A page that stays open overnight moves on with the shop's calendar. */
  function beginDay(today: string) {
    currentDay.value = shopDay = today
    wanted = monthOf(today)
    if (month.value !== wanted) void record.load()
  }

  onShow(() => void record.load())

  const currentDayList = computed(() => {
    const signed = new Set(record.record?.days)
    return month.value ? daysIn(month.value).map((day) => ({ day, date: Number(day.slice(-2)), is_re: signed.has(day) })) : []
  })

  return {
    record,
    modal,
    weeks,
    currentDay,
    currentDayList,
    currentDate: computed(() => month.value && monthName(month.value)),
    /** The place of the month's first day in its week, counted from 1. */
    firstColumn: computed(() => (month.value ? weekdayOf(`${month.value}-01`) + 1 : 1)),

    calendarSign: oneAtATime(async () => {
      const reply = await answerToTap(getData(apiTable.integralmall.register, 'GET'))
      if (reply?.code === 0) Object.assign(modal, { register_rule: true, result: reply.data })
      else if (reply) void showToast({ title: reply.msg ?? '' })
      await record.load()
    }),
    register_ruleFun: () => void Object.assign(modal, { register_rule: true, result: undefined }),
    hideModal: () => void (modal.register_rule = false),
    async doDay(key: 'left' | 'right') {
      wanted = monthBeside(wanted, key === 'left' ? -1 : 1)
      if ((await waitVisibly(record.load())) === 'failed') wanted = month.value
    },
    selectDay: (day: string) => void (currentDay.value = day),
    isBonus: computed(() => isSet(modal.result?.jiangli)),
  }
}

export type SignIn = ReturnType<typeof useSignIn>
