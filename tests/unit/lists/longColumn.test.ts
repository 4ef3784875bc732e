/*
 * Checks that a long column replaces rows far from the window by an empty block of the same height
 * and draws them when the reader comes near. The watcher is mocked, and `look` plays its part by
 * reporting nearness and height to the component.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { createApp, defineComponent, h, nextTick, ref } from 'vue'
import LongColumn from '@/components/lists/LongColumn.vue'
import { watchNearness } from '@/utils/nearWindow'

vi.mock('@/utils/nearWindow', () => ({ watchNearness: vi.fn(() => () => {}) }))
beforeEach(() => void vi.mocked(watchNearness).mockClear())

/**
 * The second argument of the latest `watchNearness` call is the component's callback, so this
 * reports to the part watched last.
 */
const look = (isNear: boolean, height: number) => vi.mocked(watchNearness).mock.lastCall?.[1](isNear, height)
const scrollAway = (height: number) => look(false, height)

function mount(rows: { value: string[] }) {
  const host = document.createElement('div')
  const Page = defineComponent(
    () => () => h(LongColumn<string>, { rows: rows.value }, { default: ({ row }: { row: string }) => h('p', row) }),
  )
  createApp(Page).mount(host)
  return host
}

test('rows far from the window keep the height that all of them have together', async () => {
  const rows = ref(['甲', '乙'])
  const host = mount(rows)
  scrollAway(100)
  // The 100 px were measured for two rows. With four they no longer fit, so all rows are drawn
  // until a new height is reported.
  rows.value = [...rows.value, '丙', '丁']
  await nextTick()
  expect(host.textContent).toBe('甲乙丙丁')

  scrollAway(200)
  await nextTick()
  expect(host.textContent).toBe('')
  expect(host.querySelector<HTMLElement>('.part')!.style.height).toBe('200px')
})

test('of a further page only the rows that somebody may be waiting for are drawn before he comes near', async () => {
  const rows = ref([...'子丑寅卯辰巳午未申酉戌亥'])
  const host = mount(rows)
  look(true, 100)
  rows.value = [...rows.value, ...'甲乙丙丁戊己庚辛']
  await nextTick()
  // Of the eight new rows four are drawn at once; the others wait behind a block with the height
  // reported before, until the next report of nearness.
  expect(host.textContent).toBe('子丑寅卯辰巳午未申酉戌亥甲乙丙丁')
  expect(host.querySelector<HTMLElement>('.part:last-child')!.style.height).toBe('100px')

  look(true, 100)
  await nextTick()
  expect(host.textContent).toBe('子丑寅卯辰巳午未申酉戌亥甲乙丙丁戊己庚辛')
})
