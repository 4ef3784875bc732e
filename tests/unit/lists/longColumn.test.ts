import { beforeEach, expect, test, vi } from 'vitest'
import { createApp, defineComponent, h, nextTick, ref } from 'vue'
import LongColumn from '@/components/lists/LongColumn.vue'
import { watchNearness } from '@/utils/nearWindow'

vi.mock('@/utils/nearWindow', () => ({ watchNearness: vi.fn(() => () => {}) }))
beforeEach(() => void vi.mocked(watchNearness).mockClear())

const scrollAway = (height: number) => vi.mocked(watchNearness).mock.lastCall?.[1](false, height)

test('rows far from the window keep the height that all of them have together', async () => {
  const rows = ref(['甲', '乙'])
  const host = document.createElement('div')
  const Page = defineComponent(
    () => () => h(LongColumn<string>, { rows: rows.value }, { default: ({ row }: { row: string }) => h('p', row) }),
  )
  createApp(Page).mount(host)
  scrollAway(100)
  rows.value = [...rows.value, '丙', '丁']
  await nextTick()
  expect(host.textContent).toBe('甲乙丙丁')

  scrollAway(200)
  await nextTick()
  expect(host.textContent).toBe('')
  expect(host.querySelector<HTMLElement>('.part')!.style.height).toBe('200px')
})
