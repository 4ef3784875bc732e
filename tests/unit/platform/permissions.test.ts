/*
 * Plays through permission questions on a simulated phone whose platform and prepared answers a
 * test can set. Where a test prepares no answer, the question opens a surface; that is mocked, so
 * the promise stays open until the test resolves it by hand. This makes it possible to look at the
 * state while a question is still on the screen.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { checkPermission, getSetting, openPermissionSettings, requestPermission } from '@/platform/permissions'
import { newPhone, phone } from '@/platform/simulator/phone'

/**
 * Holds the resolve function of each opened surface, so its length also counts how often the
 * person was asked.
 */
const questions = vi.hoisted((): ((answer: string) => void)[] => [])
vi.mock('@/platform/simulator/surfaces', () => ({
  openSurface: () => new Promise((resolve) => questions.push(resolve)),
}))

const LOCATION = 'android.permission.ACCESS_FINE_LOCATION'

beforeEach(() => {
  // Forgets grants and refusals of the test before, which the phone otherwise keeps.
  Object.assign(phone, newPhone())
  questions.length = 0
})

it('asks twice on Android and then takes the refusal as final', async () => {
  phone.answers.permission = 'refuse'
  expect(await requestPermission(LOCATION)).toMatchObject({ refused: [LOCATION], refusedForGood: [] })
  expect(await requestPermission(LOCATION)).toMatchObject({ refused: [], refusedForGood: [LOCATION] })
  // From here on the phone would allow, but the second refusal was final: the result stays
  // refusedForGood and checkPermission gives -1.
  phone.answers.permission = 'allow'
  expect(await requestPermission(LOCATION)).toMatchObject({ granted: [], refusedForGood: [LOCATION] })
  expect(await checkPermission(LOCATION)).toBe(-1)
})

it('keeps what was allowed, and knows one permission by all its names', async () => {
  phone.answers.permission = 'allow'
  expect(await requestPermission('android.permission.READ_MEDIA_IMAGES')).toMatchObject({ refused: [] })
  phone.answers.permission = 'refuse'
  // The phone would now refuse, yet nothing is refused: the older storage name stands for the same
  // permission as READ_MEDIA_IMAGES, which was granted above. It also appears in the settings
  // under its scope name.
  expect(await requestPermission('android.permission.READ_EXTERNAL_STORAGE')).toMatchObject({ refused: [] })
  expect(await checkPermission('android.permission.READ_EXTERNAL_STORAGE')).toBe(0)
  expect(await getSetting()).toEqual({ 'scope.writePhotosAlbum': true })
})

it('shows one question to the person when two callers ask at once', async () => {
  const both = Promise.all([requestPermission(LOCATION), requestPermission(LOCATION)])
  await vi.waitFor(() => expect(questions).toHaveLength(1))
  questions[0]('allow')
  // One answer serves both callers: the second joins the question already open instead of asking
  // its own.
  expect((await both).map(({ granted }) => granted)).toEqual([[LOCATION], [LOCATION]])
  expect(questions).toHaveLength(1)
})

it('asks only once on an iPhone', async () => {
  phone.platform = 'ios'
  phone.answers.permission = 'refuse'
  // The first refusal already lands in refusedForGood, where Android would still allow one more
  // question.
  expect(await requestPermission(LOCATION)).toMatchObject({ refusedForGood: [LOCATION] })
})

it('opens its settings once for a double tap, and anew once the person is back', async () => {
  const both = Promise.all([openPermissionSettings(), openPermissionSettings()])
  // Looked at without waiting, so the settings must open during the call itself. Once the first
  // surface is answered, the shared promise is over and a new call opens a second one.
  expect(questions).toHaveLength(1)
  questions[0]('')
  await both
  void openPermissionSettings()
  expect(questions).toHaveLength(2)
})
