/*
 * Mounts the carousel under small hosts and watches which item it is at, once by the updates it
 * emits and once by the slide it shows. The timed tests run on a fake clock, which they hand back
 * at their end.
 */
import { expect, test, vi } from 'vitest'
import { createApp, defineComponent, h, nextTick, ref } from 'vue'
import Carousel from '@/components/carousel/Carousel.vue'

// No page exists here, so the show hook runs as soon as it is registered.
vi.mock('@/platform/pages', () => ({ onShow: (hook: () => void) => hook(), onHide: vi.fn() }))

test('a carousel rests once its host gives it no more time to turn', async () => {
  vi.useFakeTimers()
  const current = ref(0)
  // Reaching index 2 makes the host pass an interval of 0, so the third and fourth second change
  // nothing.
  const Ticker = defineComponent(() => () =>
    h(Carousel, {
      items: ['早', '午', '晚'],
      interval: current.value < 2 ? 1000 : 0,
      'onUpdate:current': (index: number) => (current.value = index),
    }),
  )
  createApp(Ticker).mount(document.createElement('div'))
  for (const expected of [1, 2, 2, 2]) {
    vi.advanceTimersByTime(1000)
    // The new interval reaches the carousel only with the host's next render.
    await nextTick()
    expect(current.value).toBe(expected)
  }
  vi.useRealTimers()
})

test('a host can turn its carousel back', async () => {
  const current = ref(2)
  const shown = document.createElement('div')
  createApp(() => h(Carousel, { items: ['早', '午', '晚'], current: current.value }, { default: ({ item }: { item: string }) => item })).mount(shown)
  const inSight = () => shown.querySelector('[aria-hidden=false]')?.textContent
  current.value = 1
  await nextTick()
  expect(inSight()).toBe('午')
  current.value = 0
  await nextTick()
  expect(inSight()).toBe('早')
})

test('a bounded carousel rests at its last item', async () => {
  vi.useFakeTimers()
  const current = ref(0)
  const props = { items: ['早', '晚'], bounded: true, interval: 1000, 'onUpdate:current': (index: number) => (current.value = index) }
  createApp(() => h(Carousel, props)).mount(document.createElement('div'))
  // Three periods for two items: without the bound, the carousel would have turned past index 1.
  vi.advanceTimersByTime(3000)
  await nextTick()
  expect(current.value).toBe(1)
  vi.useRealTimers()
})
