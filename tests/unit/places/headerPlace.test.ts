/*
 * Checks how a located address becomes the text of the header and how the home tab asks for the
 * position. locateText and withoutRegions work on their input alone, while headerPlace and
 * useHomePlace depend on the simulated phone and on storage. Both are reset before each test,
 * since a stored choice or refusal changes what the next call does.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { headerPlace, LOCATION_OFF } from '@/domain/places/headerPlace'
import { locateText, withoutRegions } from '@/domain/places/locateText'
import { useHomePlace } from '@/domain/places/useHomePlace'
import * as location from '@/platform/location'
import { newPhone, phone } from '@/platform/simulator/phone'
import { clearStorage, getStorage, setStorage } from '@/platform/storage'

const address = { province: '浙江省', city: '杭州市', district: '西湖区', street: '文三路', streetNum: '90号', poiName: '' }

beforeEach(() => {
  vi.restoreAllMocks()
  clearStorage()
  // The fields are replaced within the same object, because the modules that imported phone hold
  // on to it.
  Object.assign(phone, newPhone())
})

// A poiName stands alone. Otherwise a street of up to 14 characters gets city and district in
// front, and one of 15 goes without them.
test.each([
  ['a named place', { poiName: '桂雨里公寓' }, '桂雨里公寓'],
  ['a street of 14 characters', { street: '一二三四五六七八九十一二三四' }, '杭州市西湖区一二三四五六七八九十一二三四'],
  ['a street of 15 characters', { street: '一二三四五六七八九十一二三四五' }, '一二三四五六七八九十一二三四五'],
])('%s', (_, part, text) => {
  expect(locateText({ ...address, ...part })).toBe(text)
})

// An address made of regions alone stays whole, as nothing would be left to show.
test.each([
  ['浙江省杭州市西湖区文三路90号', '文三路90号'],
  ['上海市浦东新区世纪大道1号', '世纪大道1号'],
  ['吉林省延边朝鲜族自治州延吉市光明街', '光明街'],
  ['广西壮族自治区桂林市阳朔县西街', '西街'],
  ['世纪大道1号', '世纪大道1号'],
  ['浙江省杭州市西湖区', '浙江省杭州市西湖区'],
])('%s is shown as %s', (whole, street) => {
  expect(withoutRegions(whole)).toBe(street)
})

test('a place chosen while the phone is still searching wins', async () => {
  vi.spyOn(location, 'getLocation').mockImplementation(async () => {
    // The choice is stored while the lookup runs, so headerPlace has to look into storage again
    // before it uses the address found. The second call is answered from storage without another
    // lookup.
    setStorage('chooseLocation', '西湖文化广场')
    return { latitude: 30, longitude: 120, address }
  })
  expect(await headerPlace()).toBe('西湖文化广场')
  expect(location.getLocation).toHaveBeenCalledOnce()
  expect(await headerPlace()).toBe('西湖文化广场')
  expect(location.getLocation).toHaveBeenCalledOnce()
})

test('the home tab asks once and goes quiet when it is sent away', async () => {
  const text = ref<string>()
  const { prompts, getLocationPermission, allow, decline } = useHomePlace(text)
  await getLocationPermission()
  expect(prompts).toMatchObject({ popup: true, tip: false })

  phone.answers = { permission: 'refuse' }
  // The phone answers the question with a refusal. From then on the tab shows the tip instead of
  // the popup, and after decline neither.
  await allow()
  expect([prompts.popup, text.value]).toEqual([false, LOCATION_OFF])
  await getLocationPermission()
  expect(prompts).toMatchObject({ popup: false, tip: true })

  decline()
  await getLocationPermission()
  expect(prompts).toMatchObject({ popup: false, tip: false })

  // The permission changes outside the tab, so the next call has to notice it by itself and then
  // store the position.
  phone.permissions.location = 'granted'
  await getLocationPermission()
  expect(text.value).not.toBe(LOCATION_OFF)
  expect(getStorage('getLocation')).toMatchObject(phone.position)
})
