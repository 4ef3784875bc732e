/*
 * Presses the back key three times over three pop-ups and records who reacts. Pop-ups find their
 * page through the provided PAGE, and takesBackKey says whether one of them used the press; if
 * none did, the page's own handler runs.
 */
import { createApp, defineComponent, h, nextTick, reactive } from 'vue'
import { expect, test } from 'vitest'
import Popup from '@/components/u/u-popup/u-popup.vue'
import { onBackKey } from '@/platform/pages'
import { Page, PAGE } from '@/platform/pages/page'

test('the back key closes one pop-up after the other, before the page hears of it', async () => {
  const open = reactive({ question: true, upper: false, lower: true })
  let heardByPage = 0
  const popup = (name: keyof typeof open, own: object = {}) =>
    h(Popup, { modelValue: open[name], 'onUpdate:modelValue': (value: boolean) => (open[name] = value), ...own })
  const host = defineComponent(() => {
    onBackKey(() => void heardByPage++)
    // Rendering order and opening order differ on purpose: upper stands before lower but opens
    // later, so it closes first. question has maskClose false and lets the key pass.
    return () => [popup('question', { maskClose: false }), popup('upper'), popup('lower')]
  })
  const page = new Page({ path: 'pages/any' }, {}, '/pages/any', host, '')
  const app = createApp(host).provide(PAGE, page)
  app.mount(document.createElement('div'))
  open.upper = true
  await nextTick()

  const left = []
  for (let press = 0; press < 3; press++) {
    const isTaken = page.takesBackKey()
    // The closed state must reach the pop-ups before the next press.
    await nextTick()
    left.push([isTaken, open.upper, open.lower, open.question, heardByPage])
  }
  expect(left).toEqual([
    [true, false, true, true, 0],
    [true, false, false, true, 0],
    [false, false, false, true, 1],
  ])
  app.unmount()
})
