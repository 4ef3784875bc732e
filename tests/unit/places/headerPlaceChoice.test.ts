/*
 * Checks what becomes of the header's place when the user goes to the map to change it. The text
 * has to reach both the page below and storage, and without a permission an offer comes first that
 * leads to the map or to the settings. The page stack is mocked down to a single write, the
 * sandbox's regeo answers for the map service, and the simulated phone decides on the permission.
 * below.text starts as 'as before', so a write that is left out shows.
 */
import { regeo } from '@sandbox/geocoder'
import { beforeEach, expect, test, vi } from 'vitest'
import { LOCATION_OFF } from '@/domain/places/headerPlace'
import { useHeaderPlaceChoice } from '@/domain/places/useHeaderPlaceChoice'
import * as location from '@/platform/location'
import { navigateBack } from '@/platform/pages'
import * as permissions from '@/platform/permissions'
import { newPhone, phone } from '@/platform/simulator/phone'
import { clearStorage, getStorage, setStorage } from '@/platform/storage'
import { settings } from '@/settings'
import { fakeServer } from '../fakeServer'

/**
 * Shared with the mocked pageBelow, whose write drops the field name and keeps the text.
 */
const below = vi.hoisted(() => ({ text: '' }))
vi.mock('@/platform/pages', () => ({
  navigateBack: vi.fn(),
  topPage: () => undefined,
  pageBelow: () => ({ write: (_field: string, text: string) => (below.text = text) }),
}))

const point = { latitude: 30.2856, longitude: 120.1012 }
const address = '浙江省杭州市西湖区桂雨路168号'

beforeEach(() => {
  vi.restoreAllMocks()
  clearStorage()
  fakeServer().answer(`${settings.geocoderUrl}v3/geocode/regeo`, ({ location, key }) => regeo(location, key))
  // An empty place plays a person who leaves the map without choosing. Tests that need another
  // outcome mock chooseLocation.
  Object.assign(phone, newPhone(), { answers: { place: '' } })
  phone.permissions.location = 'granted'
  below.text = 'as before'
})

// The name 地图位置 is not shown; the address takes its place, in the header as well as in storage.
test.each([
  ['桂雨里公寓', '桂雨里公寓'],
  ['地图位置', address],
])('a place named %s is shown as %s', async (name, text) => {
  vi.spyOn(location, 'chooseLocation').mockResolvedValue({ ...point, name, address })
  await useHeaderPlaceChoice().positionAddress()
  expect([below.text, getStorage('chooseLocation')]).toEqual([text, text])
  expect(getStorage('LOCATION_DETAIL')).toMatchObject({ ...point, district: '西湖区' })
  expect(navigateBack).toHaveBeenCalled()
})

test('who leaves the map without a choice is shown where he is, unless he chose before', async () => {
  const { positionAddress } = useHeaderPlaceChoice()
  // Nothing is picked, so the phone's own position is shown, without its regions. It does not
  // count as a choice, and chooseLocation stays empty.
  await positionAddress()
  expect(below.text).toBe('桂雨路168号')
  expect(getStorage('chooseLocation')).toBe('')

  vi.spyOn(location, 'getLocation').mockRejectedValue(new Error('no signal'))
  await positionAddress()
  expect(below.text).toBe(LOCATION_OFF)

  // getLocation still rejects here, yet the header keeps its text: an earlier choice outranks
  // LOCATION_OFF.
  setStorage('chooseLocation', '江澜国际中心')
  below.text = '江澜国际中心'
  await positionAddress()
  expect(below.text).toBe('江澜国际中心')
})

test.each([
  ['ios', undefined, 'map'],
  ['ios', 'refusedForGood', 'settings'],
  ['android', undefined, 'settings'],
] as const)('on %s with the permission %s the offer to change it opens the %s', async (platform, state, opened) => {
  vi.useFakeTimers()
  phone.platform = platform
  // Overrides the granted permission from beforeEach; without a state the record is left empty.
  phone.permissions = state ? { location: state } : {}
  const openings: string[] = []
  vi.spyOn(location, 'chooseLocation').mockImplementation(async () => {
    // Noted before the throw, so that the attempt counts although it yields no place.
    openings.push('map')
    throw new Error('no permission')
  })
  vi.spyOn(permissions, 'openPermissionSettings').mockImplementation(async () => void openings.push('settings'))
  const { positionAddress, showLocationPopup, confirm } = useHeaderPlaceChoice()
  await positionAddress()
  // At first only the offer is shown. Neither the map nor the settings may open before confirm.
  expect([showLocationPopup.value, openings]).toEqual([true, []])
  confirm()
  // The clock is fake, so whatever confirm puts off has to be let through by moving it 100 ms.
  await vi.advanceTimersByTimeAsync(100)
  vi.useRealTimers()
  expect([showLocationPopup.value, openings]).toEqual([false, [opened]])
})
