/*
 * Tries the address form against a fake server, a fake clock and a simulated phone: checking,
 * saving, loading again, and recovering when a reply gets lost. useAddressForm makes the form,
 * with id 0 for a new address and any other id for one to edit, while smart filling and the choice
 * of a region write into the form they are given. Server, storage and phone are renewed before
 * each test. Time stands still unless a test moves it, and the tests of the region go back to the
 * real clock.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { useAddressForm } from '@/domain/addresses/useAddressForm'
import { useRegionChoice } from '@/domain/addresses/useRegionChoice'
import { useSmartFill } from '@/domain/addresses/useSmartFill'
import { apiTable } from '@/domain/server/apiTable'
import { notice } from '@/platform/notice'
import { navigateBack, navigateTo } from '@/platform/pages'
import { newPhone, phone } from '@/platform/simulator/phone'
import { clearStorage, getStorage, setStorage } from '@/platform/storage'
import { settings } from '@/settings'
import { fakeServer } from '../fakeServer'

/**
 * Stands for the page on top; a test changes it to let the user move on while a request is under
 * way.
 */
const front = vi.hoisted(() => ({ page: 'form' }))
vi.mock('@/platform/pages', () => ({
  topPage: () => front.page,
  pageAround: () => undefined,
  navigateBack: vi.fn(),
  navigateTo: vi.fn(),
}))

const { address_save, address_detail, auto_address } = apiTable.user
const region = { province: '浙江省', city: '杭州市', district: '西湖区' }
const complete = { address_position: region, detailAddress: ' 桂雨路1号 ', consignee: '林小满', phone_number: '13800001001' }

let server: ReturnType<typeof fakeServer>
beforeEach(() => {
  vi.useFakeTimers()
  server = fakeServer()
  clearStorage()
  setStorage('ACCESS_TOKEN', 'T1')
  Object.assign(phone, newPhone())
  vi.mocked(navigateBack).mockClear()
  // Vitest runs a function returned from beforeEach as the cleanup after the test, so the fake
  // clock does not leak into the next one.
  return () => vi.useRealTimers()
})

// Each fault is laid over a complete form. Three rows have two faults and so fix the order of the
// checks as well: region, detail, name, number. Blanks count as empty, and the last number is one
// digit short.
test.each([
  [{ address_position: { province: '', city: '', district: '' }, consignee: '' }, '请选择地址'],
  [{ detailAddress: '  ', consignee: ' ' }, '请完善详细地址'],
  [{ consignee: '  ', phone_number: '' }, '请填写姓名'],
  [{ phone_number: '1380000100' }, '请填写正确的手机号码'],
])('%j is not sent: %s', async (fault, text) => {
  const { form, saveAddressFun } = useAddressForm(0)
  Object.assign(form, complete, fault)
  await saveAddressFun()
  expect(notice.value?.title).toBe(text)
  expect(server.sent(address_save)).toEqual([])
})

test('a refused save keeps the form, and hasty taps send once', async () => {
  server.answer(address_save, { code: 1, msg: '地址超出配送范围' })
  const { form, saveAddressFun } = useAddressForm(0)
  Object.assign(form, complete)
  // Neither call is awaited, so the second comes while the first is still under way.
  void saveAddressFun()
  void saveAddressFun()
  await vi.advanceTimersByTimeAsync(800)
  expect(notice.value?.title).toBe('地址超出配送范围')
  expect(form).toMatchObject(complete)

  server.answer(address_save, { code: 0 })
  void saveAddressFun()
  await vi.advanceTimersByTimeAsync(1000)
  expect(navigateBack).toHaveBeenCalledOnce()
  const [first, ...others] = server.sent(address_save)
  // The detail is sent without its outer blanks and the default mark as text. A new address
  // carries no address_id.
  expect(first).toMatchObject({ ...region, detail: '桂雨路1号', name: '林小满', mobile: '13800001001', is_default: '0' })
  expect(first).not.toHaveProperty('address_id')
  // Two requests in all: one for the double tap that was refused, one for the save that succeeded.
  expect(others).toHaveLength(1)
})

test('a login that has ended leads to the next one and keeps the form', async () => {
  server.answer(address_save, { code: -1, msg: '登录已过期' })
  const { form, saveAddressFun } = useAddressForm(0)
  Object.assign(form, complete)
  await saveAddressFun()
  expect(navigateTo).toHaveBeenCalledExactlyOnceWith('/pages/login/login')
  // An array has to match in length too, so the single empty object says that exactly one request
  // went out.
  expect([form, server.sent(address_save)]).toMatchObject([complete, [{}]])
})

test('a late answer closes no page that the user has gone on to', async () => {
  const { form, saveAddressFun } = useAddressForm(0)
  Object.assign(form, complete)
  server.answer(address_save, { code: 0 })
  // Kept as a promise, so that the page can change before the answer is dealt with.
  const saving = saveAddressFun()
  front.page = 'list'
  await vi.runAllTimersAsync()
  await saving
  // The page where the save began is named in the call, although 'list' is on top by then. That
  // name is what keeps a late answer from closing the wrong page.
  expect(navigateBack).toHaveBeenCalledExactlyOnceWith(1, 'form')
})

test('a new address starts at the place of the headers, an edited one where it is', async () => {
  // A new address takes its region and position from this stored place, with lat and lng renamed,
  // and its number from the user's binding.
  setStorage('LOCATION_DETAIL', { ...region, id: 1, lat: 30.2, lng: 120.1 })
  setStorage('USER_INFO', { binding: '13800001001' })
  expect(useAddressForm(0).form).toMatchObject({
    address_position: { ...region, latitude: 30.2, longitude: 120.1 },
    phone_number: '13800001001',
  })

  // The server nests the names of the region, while the form holds them flat.
  const names = { province: { name: '上海市' }, city: { name: '上海市' }, district: { name: '浦东新区' } }
  const data = { district: names, lat: 31.2, lng: 121.5, detail: '芳甸路', name: '王桂兰', mobile: '13800001013', is_default: 1 }
  server.answer(address_detail, { code: 0, data })
  const { form, getAddressDetail } = useAddressForm(7)
  await getAddressDetail()
  expect(form).toMatchObject({
    address_position: { province: '上海市', district: '浦东新区', latitude: 31.2 },
    phone_number: '13800001013',
    addressStatus: 1,
  })
})

test('what has been typed stands when the address comes once more after another login, and news of the rest is told', async () => {
  const names = { province: { name: '上海市' }, city: { name: '上海市' }, district: { name: '浦东新区' } }
  const data = { district: names, detail: '芳甸路', name: '王桂兰', mobile: '13800001013' }
  server.answer(address_detail, { code: 0, data })
  const { form, getAddressDetail } = useAddressForm(7)
  await getAddressDetail()
  form.detailAddress = '芳甸路8号'
  // The same record comes again: the typed detail stays, and there is nothing to tell.
  await getAddressDetail()
  expect(form).toMatchObject({ detailAddress: '芳甸路8号', consignee: '王桂兰' })
  expect(notice.value).toBeUndefined()
  // Now the server's detail and name have both changed. The name was not touched in the form and
  // takes the new value; the detail was typed over and stays, so the user is told to compare.
  server.answer(address_detail, { code: 0, data: { ...data, detail: '芳甸路9号', name: '王小兰' } })
  await getAddressDetail()
  expect(form).toMatchObject({ detailAddress: '芳甸路8号', consignee: '王小兰' })
  expect(notice.value?.title).toBe('地址已在别处修改，请核对后再保存')
})

test.each([
  ['corrected', '13800001015'],
  ['taken back', '13800001013'],
])('a number that is %s after the answer to its save got lost is saved as it stands', async (_, mobile) => {
  const names = { province: { name: '上海市' }, city: { name: '上海市' }, district: { name: '浦东新区' } }
  const data = { district: names, detail: '芳甸路', name: '王桂兰', mobile: '13800001013' }
  server.answer(address_detail, { code: 0, data })
  const { form, getAddressDetail, saveAddressFun } = useAddressForm(7)
  await getAddressDetail()
  form.phone_number = '13800001014'
  server.lose(address_save)
  await saveAddressFun()
  await vi.advanceTimersByTimeAsync(60_000)
  // The lost save did reach the server, as the record now shows. This is the user's own change and
  // must not hold up the next save as a change from elsewhere would.
  server.answer(address_detail, { code: 0, data: { ...data, mobile: '13800001014' } })
  server.answer(address_save, { code: 1 })
  // The number taken back equals the one first loaded, so a comparison with that would find
  // nothing to save. It has to be sent all the same, because the server holds 13800001014 by now.
  form.phone_number = mobile
  await saveAddressFun()
  expect(server.sent(address_save).map((sent) => sent.mobile)).toEqual(['13800001014', mobile])
})

// The first save may have created a record although its answer got lost. A corrected number or a
// longer form of the same detail belongs to that record and must update it; another street is a
// new address and goes out without an id.
test.each([
  ['13800001014', '桂雨路1号', '9'],
  ['13800001001', '桂雨路12号', '9'],
  ['13800001001', '桂雨路1号301室', '9'],
  ['13800001001', '江澜路66号', undefined],
])('after the answer to a new address got lost, %s at %s is saved as record %s', async (phone_number, detailAddress, address_id) => {
  const { form, saveAddressFun } = useAddressForm(0)
  Object.assign(form, complete)
  server.lose(address_save)
  await saveAddressFun()
  const [made] = server.sent(address_save)
  // Record 8 differs from the sent address only in its district and comes first, so a match that
  // ignored the region would pick the wrong one.
  server.answer(apiTable.user.address_list, { code: 0, data: { list: [{ ...made, id: 8, district: '上城区' }, { ...made, id: 9 }] } })
  server.answer(address_save, { code: 1 })
  Object.assign(form, { phone_number, detailAddress })
  await vi.advanceTimersByTimeAsync(800)
  await saveAddressFun()
  expect(server.sent(address_save)[1]?.address_id).toBe(address_id)
})

test('an address that was changed on another phone meanwhile is shown before anything is saved over it', async () => {
  const names = { province: { name: '上海市' }, city: { name: '上海市' }, district: { name: '浦东新区' } }
  const data = { district: names, detail: '芳甸路', name: '王桂兰', mobile: '13800001013', is_default: 1 }
  server.answer(address_detail, { code: 0, data })
  const { form, getAddressDetail, saveAddressFun } = useAddressForm(7)
  await getAddressDetail()
  await vi.advanceTimersByTimeAsync(60_000)
  server.answer(address_detail, { code: 0, data: { ...data, detail: '花木路', is_default: 0 } })
  // The save is started first and the clock moved alongside, since a save that waits for a timer
  // would never end under a fake clock.
  const save = () => Promise.all([saveAddressFun(), vi.advanceTimersByTimeAsync(2000)])
  await save()
  // The first save finds that the record has changed, shows the new detail and sends nothing. Only
  // the second, made with the change in view, goes out, and it carries the default mark that was
  // taken over as well.
  expect([form.detailAddress, server.sent(address_save)]).toEqual(['花木路', []])
  await save()
  expect(server.sent(address_save)).toMatchObject([{ detail: '花木路', is_default: '0' }])
})

test('a pasted text fills the form once the server understands it', async () => {
  const { form } = useAddressForm(0)
  Object.assign(form, complete, { addressStatus: 1 })
  const { submitIntelligentFilling } = useSmartFill(form)
  // A text that is not understood must leave all fields as they were.
  server.answer(auto_address, { code: 1, msg: '未识别到省市区' })
  await submitIntelligentFilling()
  expect(form).toMatchObject(complete)

  const data = { province: '江苏省', city: '南京市', district: '鼓楼区', lat: 32, lng: 118, detail: '华侨路1号', name: '王小花', mobile: '' }
  server.answer(auto_address, { code: 0, msg: '识别成功', data })
  await submitIntelligentFilling()
  expect(form.address_position).toMatchObject({ province: '江苏省', latitude: 32 })
  // The reply replaces the number even with an empty one, so the old number is not kept beside
  // another person's name. The default mark is not part of the reply and stays.
  expect(form).toMatchObject({ detailAddress: '华侨路1号', consignee: '王小花', phone_number: '', addressStatus: 1 })
})

// The township is put before the place unless the place begins with it already: 桂雨里公寓 in 桂雨里 is
// not given the name twice.
test.each([
  ['桂雨里公寓', '文新街道', '文新街道桂雨里公寓'],
  ['桂雨里公寓', '桂雨里', '桂雨里公寓'],
])('%s in %s begins the detail with %s', async (place, township, detail) => {
  vi.useRealTimers()
  phone.answers = { permission: 'allow', place }
  const addressComponent = { ...region, township }
  // The fake server answers for the geocoder too, under its full address.
  server.answer(`${settings.geocoderUrl}v3/geocode/regeo`, { status: '1', regeocode: { addressComponent } })
  const { form } = useAddressForm(0)
  await useRegionChoice(form).checkAddress()
  expect(form).toMatchObject({ address_position: region, detailAddress: detail })
})

test('an Android phone is asked again after a no, and never after a final no', async () => {
  vi.useRealTimers()
  phone.answers = { permission: 'refuse' }
  const { prompts, checkAddress } = useRegionChoice(useAddressForm(0).form)
  const answers = []
  for (let tap = 0; tap < 3; tap++) {
    await checkAddress()
    answers.push([getStorage('permisionFlag'), prompts.showLocationPopup, prompts.isMapClosed])
  }
  // The first no leaves the flag at 0, so the phone may ask again. The second sets it to -1 and
  // closes the map. From the third tap on the app's own popup appears instead of the question.
  expect(answers).toEqual([
    [0, false, false],
    [-1, false, true],
    [-1, true, true],
  ])
})

test('where only the map tells the region, a final no holds until the phone is told otherwise', async () => {
  vi.useRealTimers()
  setStorage('permisionFlag', -1)
  phone.permissions.location = 'refusedForGood'
  phone.answers.place = ''
  // With asksAnew the stored -1 is not the last word: the phone's present permission is looked up
  // at each try.
  const { prompts, checkAddress } = useRegionChoice(useAddressForm(0).form, { asksAnew: true })
  await checkAddress()
  expect(prompts.showLocationPopup).toBe(true)
  // Closed as the user would do it, so the last check proves that the popup does not open again
  // once the permission is granted.
  prompts.showLocationPopup = false
  phone.permissions.location = 'granted'
  await checkAddress()
  expect([getStorage('permisionFlag'), prompts.showLocationPopup]).toEqual([1, false])
})
