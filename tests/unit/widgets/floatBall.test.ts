/*
 * Mounts the floating ball, taps it once and checks that exactly one of four outcomes follows. The
 * neighbouring modules are mocked, so the component's choice is seen without any page being
 * opened. The choice depends on the stored token and on the props.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import FloatBall from '@/components/widgets/FloatBall.vue'
import { checkStartTime } from '@/domain/links/dispatcher'
import { publicPage } from '@/domain/tracking/statistics'
import { navigateTo } from '@/platform/pages'
import { clearStorage, setStorage } from '@/platform/storage'

vi.mock('@/domain/links/dispatcher', () => ({ checkStartTime: vi.fn() }))
vi.mock('@/domain/tracking/statistics', () => ({ publicPage: vi.fn() }))
vi.mock('@/platform/pages', () => ({ navigateTo: vi.fn(), topPage: vi.fn() }))

// Clears the counted calls of the shared mocks and the token of the row before.
beforeEach(() => {
  vi.clearAllMocks()
  clearStorage()
})

const clickFun = vi.fn()
const onSetDoctorList = vi.fn()
const link = { icon: '/ball.png', url: '/pages/prizeRound/prizeRound' }
const doctors = { icon: '/ball.png', url: '7,8', open_type: 'doctor_modal' }

// Pharmacists come before the login check, and the login before isClick and the link. The last
// column is the number of tracking reports, which a visitor's tap does not cause.
test.each([
  ['shows pharmacists to anybody, unreported', false, { param: doctors }, onSetDoctorList, 0],
  ['sends a visitor to the login, unreported', false, { param: link }, navigateTo, 0],
  ['opens its link', true, { param: link }, checkStartTime, 1],
  ['does what the page wants', true, { param: link, isClick: true }, clickFun, 1],
])('a tap %s', (_, isUser, props, expected, reports) => {
  if (isUser) setStorage('ACCESS_TOKEN', 'token')
  const host = document.createElement('div')
  createApp(FloatBall, { ...props, clickFun, onSetDoctorList }).mount(host)
  host.querySelector('button')!.click()
  for (const outcome of [onSetDoctorList, navigateTo, checkStartTime, clickFun]) {
    expect(outcome).toHaveBeenCalledTimes(outcome === expected ? 1 : 0)
  }
  expect(publicPage).toHaveBeenCalledTimes(reports)
})
