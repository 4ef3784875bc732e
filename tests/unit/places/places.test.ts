/*
 * Checks the way from a place on the map to the ids of the district table. matchRangeId looks
 * region names up in the table, addressEscape and loadCity start from coordinates, and getMap
 * deals with a refused permission. The fake server hands out the table in each test and answers
 * for the map service where a test sets it up. The phone and the list of modals are shared, so
 * they are reset each time.
 */
import { regeo } from '@sandbox/geocoder'
import { beforeEach, expect, test } from 'vitest'
import { getMap } from '@/domain/places/choosePlace'
import { matchRangeId } from '@/domain/places/districts'
import { addressEscape, loadCity } from '@/domain/places/geocode'
import { apiTable } from '@/domain/server/apiTable'
import { modals } from '@/platform/modal'
import { places } from '@/platform/simulator/location/places'
import { newPhone, phone } from '@/platform/simulator/phone'
import { settings } from '@/settings'
import { fakeServer } from '../fakeServer'

/**
 * Keyed by name, with cities under sub and districts under child. The last three provinces are the
 * special cases: a city named like its province, a district named like its city, and a city whose
 * child is empty.
 */
const table = {
  浙江省: { id: 1, sub: { 杭州市: { id: 11, child: { 西湖区: { id: 111 } } } } },
  上海市: { id: 2, sub: { 上海市: { id: 21, child: { 浦东新区: { id: 211 } } } } },
  河南省: { id: 3, sub: { 济源市: { id: 31, child: { 济源市: { id: 311 } } } } },
  广东省: { id: 4, sub: { 东莞市: { id: 41, child: {} } } },
}

let server: ReturnType<typeof fakeServer>
beforeEach(() => {
  server = fakeServer()
  server.answer(apiTable.default.district, { code: 0, data: table })
  Object.assign(phone, newPhone())
  modals.length = 0
})

// The city returned is the one in the table: 市辖区 becomes 上海市 with id 21, and an empty city is
// found through its district 济源市 as 31. 东莞市 under 浙江省 gives no place at all, rather than the ids
// of another province.
test.each([
  ['a district', ['浙江省', '杭州市', '西湖区'], ['杭州市', 1, 11, 111]],
  ['a municipality, whatever its city is called', ['上海市', '市辖区', '浦东新区'], ['上海市', 2, 21, 211]],
  ['a district that stands for its city', ['河南省', '', '济源市'], ['济源市', 3, 31, 311]],
  ['a city without districts', ['广东省', '东莞市', ''], ['东莞市', 4, 41, undefined]],
  ['a province that nobody knows', ['火星省', '杭州市', '西湖区'], undefined],
  ['a city of another province', ['浙江省', '东莞市', ''], undefined],
])('finds the ids of %s', async (_, [province, city, district], expected) => {
  const place = await matchRangeId({ province, city, district, detail: '1号' })
  expect(place && [place.city, place.province_id, place.city_id, place.district_id]).toEqual(expected)
  if (expected) expect(place).toMatchObject({ province, district, detail: '1号' })
})

const dongguan = { latitude: 23.0207, longitude: 113.7518, name: '', address: '' }

test('resolves a place in a city without districts', async () => {
  // For a city without districts matchRangeId leaves district_id undefined, whereas addressEscape
  // hands on an empty string.
  expect(await addressEscape(dongguan)).toMatchObject({ city_id: 41, district_id: '', recommend: '118号', street: '南荔大道' })
  // Offline the call resolves to undefined and tells the user by one modal, so a caller has to
  // test the result instead of catching an error.
  phone.online = false
  expect(await addressEscape(dongguan)).toBeUndefined()
  expect(modals.map(({ title }) => title)).toEqual(['地址获取失败'])
})

test('learns from the map service which township any place of the phone lies in', async () => {
  const url = `${settings.geocoderUrl}v3/geocode/regeo`
  server.answer(url, ({ location, key }) => regeo(location, key))
  // Goes through the simulator's own list, so a place added there must also get the same regions
  // and township from regeo.
  for (const { name, longitude, latitude, province, city, district, township } of places) {
    const located = { province, city, district, township, longitude, latitude, recommend: name }
    expect(await loadCity({ name, longitude, latitude })).toEqual(located)
  }
  server.answer(url, regeo())
  expect(await loadCity(dongguan)).toBeUndefined()
})

test('leads a user who had refused his position through the settings', async () => {
  phone.answers = { permission: 'refuse' }
  // Not awaited yet: getMap goes on only after the modal is answered, so waiting here would never
  // end.
  const chosen = getMap()
  await expect.poll(() => modals.length).toBe(1)
  expect(modals[0].title).toBe('是否授权当前位置')
  modals[0].answer(false)
  expect(await chosen).toBeUndefined()
})
