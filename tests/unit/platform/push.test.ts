/*
 * Checks that a tap on a push message which comes before there is a listener is kept, handed to
 * the first listener with the type 'click' added, and then forgotten.
 */
import { expect, it, vi } from 'vitest'
import { onPushClick } from '@/platform/push'
import { phone } from '@/platform/simulator/phone'
import { phoneControls } from '@/platform/simulator/phoneControls'

it('keeps the tap that started the app until the app listens, and tells of it once', async () => {
  phone.platform = 'ios'
  phoneControls.pushClick({ title: '活动', payload: { pageurl: '/pages/cart/cart' } })
  const first = vi.fn()
  const stop = onPushClick(first)
  await vi.waitFor(() => expect(first).toHaveBeenCalledTimes(1))
  expect(first).toHaveBeenCalledWith({ title: '活动', payload: { pageurl: '/pages/cart/cart' }, type: 'click' })
  stop()
  const second = vi.fn()
  onPushClick(second)
  // Lets a full turn of the event loop pass, since a repeated delivery might come late; checking
  // at once would prove nothing.
  await new Promise((resolve) => setTimeout(resolve))
  expect(second).not.toHaveBeenCalled()
})
