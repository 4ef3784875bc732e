import type { FlashSlots } from '@contract/records/flashSale'
import type { Id } from '@contract/records/id'
import { computed, ref, shallowRef, watch } from 'vue'
import { createPager } from '@/domain/lists/pager'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { onReachBottom, onShow, usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { sameId } from '@/utils/sameId'

type Choice = 'recommended' | 'sale' | 'tomorrow'

/** The day's sales, of which one is looked at, beside what is recommended of them all and the next day's first sale. */
export function useFlashSales() {
  const page = usePage()
  const slots = shallowRef<FlashSlots['list']>([])
  const next = shallowRef<FlashSlots['next_list']>({ list: [], time: '' })
  /** Undefined until the first answers have decided where to begin. */
  const choice = ref<Choice>()
  const start_time = ref<Id>('')

  const sale = createPager({
    async ask(page) {
      const { data, ...reply } = await getData(apiTable.miaosha.list, 'GET', { page, start_time: start_time.value })
      return { ...reply, data: data && { ...data, slots: data.list ?? [], list: data.goods_list ?? [] } }
    },
    keyOf: ({ id }) => id,
    onPage(data) {
      slots.value = data.slots
      next.value = { time: data.next_list?.time ?? '', list: data.next_list?.list ?? [] }
      // By the next morning its sale is one of the day's.
      if (choice.value === 'tomorrow' && !next.value.list.length) choice.value = 'sale'
      // The chosen one may be over by now; then these are the goods of the first that is not.
      if (!isListed(start_time.value) && choice.value === 'sale') start_time.value = slots.value[0]?.start_time ?? ''
    },
  })
  const recommended = createPager({
    async ask(page) {
      const { list, page_count, ...reply } = await getData(apiTable.miaosha.recommend_list, 'GET', { page, store_id: 1 })
      return { ...reply, data: { list: list ?? [], page_count } }
    },
    keyOf: ({ id }) => id,
  })
  const isListed = (start: Id) => slots.value.some((slot) => sameId(slot.start_time, start))

  void recommended.refresh()
  void sale.refresh()
  watch(
    () => sale.answered && !recommended.loading,
    (isKnown) => {
      if (!isKnown || choice.value) return
      choice.value = recommended.rows.length ? 'recommended' : 'sale'
      if (choice.value === 'sale') start_time.value = slots.value[0]?.start_time ?? ''
    },
  )

  const chosen = computed(() => (choice.value === 'recommended' ? recommended : sale))
  /** A list without goods gives its place to the next day's first sale. */
  const showsTomorrow = computed(
    () => choice.value === 'tomorrow' || (chosen.value.answered && !chosen.value.rows.length && next.value.list.length > 0),
  )
  const pager = computed(() => (showsTomorrow.value ? undefined : chosen.value))

  function show(wanted: Choice, start: Id = '') {
    choice.value = wanted
    start_time.value = start
    void page.scrollTo(0, 0)
  }

  function catTab(start: Id) {
    if (choice.value === 'sale' && sameId(start_time.value, start)) return
    show('sale', start)
    void sale.restart()
  }

  function miaoshaNext() {
    if (!showsTomorrow.value) show('tomorrow')
  }

  function miaoshaRecommend() {
    if (choice.value === 'recommended') return
    show('recommended')
    void recommended.refresh()
  }

  /** Sales begin, sell out and end while other pages are in front. */
  onShow(() => {
    if (!choice.value) return
    void sale.renew()
    if (choice.value === 'recommended') void recommended.renew()
  })
  onReachBottom(async () => {
    if (choice.value && (!pager.value || (await pager.value.more()) === 'end')) void showToast({ title: '到底了' })
  })

  return { slots, next, choice, start_time, sale, recommended, showsTomorrow, pager, catTab, miaoshaNext, miaoshaRecommend }
}
