import { regeo } from '@sandbox/geocoder'
import { beforeEach, expect, test, vi } from 'vitest'
import { LOCATION_OFF } from '@/domain/places/headerPlace'
import { useHeaderPlaceChoice } from '@/domain/places/useHeaderPlaceChoice'
import * as location from '@/platform/location'
import { navigateBack } from '@/platform/pages'
import { newPhone, phone } from '@/platform/simulator/phone'
import { clearStorage, getStorage, setStorage } from '@/platform/storage'
import { settings } from '@/settings'
import { fakeServer } from '../fakeServer'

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
  Object.assign(phone, newPhone(), { answers: { place: '' } })
  phone.permissions.location = 'granted'
  below.text = 'as before'
})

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
  await positionAddress()
  expect(below.text).toBe('桂雨路168号')
  expect(getStorage('chooseLocation')).toBe('')

  vi.spyOn(location, 'getLocation').mockRejectedValue(new Error('no signal'))
  await positionAddress()
  expect(below.text).toBe(LOCATION_OFF)

  setStorage('chooseLocation', '江澜国际中心')
  below.text = '江澜国际中心'
  await positionAddress()
  expect(below.text).toBe('江澜国际中心')
})

test('without the permission the way to the settings is offered', async () => {
  phone.permissions = {}
  const { positionAddress, showLocationPopup } = useHeaderPlaceChoice()
  await positionAddress()
  expect(showLocationPopup.value).toBe(true)
})
