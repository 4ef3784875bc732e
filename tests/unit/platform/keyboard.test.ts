/*
 * Checks how much of a page the keyboard covers and that Enter pressed during text composition is
 * held back.
 */
import { expect, it, vi } from 'vitest'

it('covers nothing of a page that the browser has moved up to the field', async () => {
  const viewport = Object.assign(new EventTarget(), { height: 800, scale: 1, offsetTop: 0 })
  vi.stubGlobal('visualViewport', viewport)
  vi.stubGlobal('innerHeight', 800)
  // Imported here because a static import would run before the two globals are stubbed.
  const { keyboard } = await import('@/platform/keyboard')

  viewport.height = 500
  viewport.dispatchEvent(new Event('resize'))
  expect(keyboard).toMatchObject({ isUp: true, covers: 300 })
  // 800 - 500 = 300 was covered. With the view moved down by 300 the sum is 0, yet the keyboard
  // still counts as up.
  viewport.offsetTop = 300
  viewport.dispatchEvent(new Event('scroll'))
  expect(keyboard).toMatchObject({ isUp: true, covers: 0 })
})

it('takes Enter for no confirmation while a text is still being put together from letters', async () => {
  await import('@/platform/keyboard')
  const confirm = vi.fn()
  const field = document.body.appendChild(document.createElement('input'))
  field.addEventListener('keydown', confirm)
  // The page's listener sits on the field itself, so a composing Enter has to be stopped on its
  // way down, before it gets there.
  const press = (isComposing: boolean) => field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', isComposing, bubbles: true }))
  press(true)
  expect(confirm).not.toHaveBeenCalled()
  press(false)
  expect(confirm).toHaveBeenCalled()
})
