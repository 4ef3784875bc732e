/*
 * Checks the location functions against the simulated phone: the address nearest to a point, the
 * parts of an address, and the way failures are told apart. The phone is made anew for each test
 * and allows being located, so a test changes only what it is about.
 */
import { beforeEach, expect, it } from 'vitest'
import { chooseLocation, geocodePoint, getLocation, sdkGeocoder } from '@/platform/location'
import { newPhone, phone } from '@/platform/simulator/phone'

beforeEach(() => void Object.assign(phone, newPhone(), { answers: { permission: 'allow' } }))

it.each([
  { where: 'beside a place', point: { latitude: 30.2849, longitude: 120.104 }, address: '浙江省杭州市西湖区桂雨路168号' },
  { where: 'across the river', point: { latitude: 30.21, longitude: 120.18 }, address: '浙江省杭州市滨江区江澜路66号' },
  { where: 'in a municipality', point: { latitude: 31.23, longitude: 121.5 }, address: '上海市浦东新区澄桥路320弄12号' },
  { where: 'in a city without districts', point: { latitude: 23, longitude: 113.7 }, address: '广东省东莞市南荔大道118号' },
])('names the nearest address $where', async ({ point, address }) => {
  expect(await geocodePoint(point)).toBe(address)
})

it('leaves the district empty where a city has none', async () => {
  const component = await sdkGeocoder('key')({ latitude: 23, longitude: 113.7 }, 'signature')
  // The missing district is an empty string, not undefined or the name of the city.
  expect(component).toMatchObject({ province: '广东省', city: '东莞市', district: '' })
})

it('names what stands at the position only when the phone is right there', async () => {
  expect((await getLocation({ withAddress: true })).address?.poiName).toBe('桂雨里公寓')
  // Moved away from the place, the phone gets an empty poiName but still the street nearby.
  phone.position = { latitude: 30.29, longitude: 120.1 }
  expect((await getLocation({ withAddress: true })).address).toMatchObject({ poiName: '', street: '桂雨路' })
})

it('tells a person who picks nothing from one who refuses to be located', async () => {
  // An empty answer is a person who leaves the map, which rejects with cancelled: true. A refused
  // permission also rejects, but with false, so callers can offer the settings in that case alone.
  phone.answers.place = ''
  await expect(chooseLocation()).rejects.toMatchObject({ cancelled: true })
  phone.permissions.location = 'refusedForGood'
  await expect(chooseLocation()).rejects.toMatchObject({ cancelled: false })
  await expect(getLocation()).rejects.toMatchObject({ cancelled: false })
})
