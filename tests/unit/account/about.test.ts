import type { Copyright } from '@contract/records/copyright'
import type { ShopSettings } from '@contract/records/shopSettings'
import { beforeEach, expect, test, vi } from 'vitest'
import { useServiceCall } from '@/domain/account/callService'
import { copyrightLine } from '@/domain/account/copyrightLine'
import { officialSite } from '@/domain/account/officialSite'
import { makePhoneCall } from '@/platform/dialler'
import { notice } from '@/platform/notice'
import { phone } from '@/platform/simulator/phone'
import { clearStorage } from '@/platform/storage'

vi.mock('@/platform/dialler', () => ({ makePhoneCall: vi.fn(async () => {}) }))

beforeEach(() => {
  clearStorage()
  notice.value = undefined
  vi.mocked(makePhoneCall).mockClear()
})

// The scheme is left out of the shown text, which is cut at 22 characters: 30 letters become 22,
// also in the address. The last row has exactly 22 and stays whole.
test.each([
  ['https://m.jihe.example/', 'm.jihe.example/', 'https://m.jihe.example/'],
  [`https://${'a'.repeat(30)}`, 'a'.repeat(22), `https://${'a'.repeat(22)}`],
  ['http://localhost:5180/site/#/', 'localhost:5180/site/#/', 'http://localhost:5180/site/#/'],
])('the site %s shows as %s', (web_url, webUrl, address) => expect(officialSite(web_url)).toEqual({ webUrl, address }))

const own = { text: '', icon: '', url: '', open_type: '', is_phone: 0, phone: '' } satisfies Copyright
const shop = { copyright: '霁禾', copyright_pic_url: '', copyright_url: '', store: { contact_tel: '400' } } as ShopSettings

// A record with any content stands alone, even without text. An empty one falls back to the
// settings, where a link takes precedence over the phone number.
test.each([
  ['a picture alone', { ...own, icon: '/a.svg' }, shop, { icon: '/a.svg', text: '' }],
  ['an empty record', own, shop, { text: '霁禾', is_phone: 1, phone: '400' }],
  ['an empty record beside a link', own, { ...shop, copyright_url: '/pages/a' }, { is_phone: 0, url: '/pages/a' }],
])('the last line from %s', (_, record, settings, line) => expect(copyrightLine(record, settings)).toMatchObject(line))

test('without any text there is no last line', () =>
  expect(copyrightLine(own, { ...shop, copyright: '' })).toBeUndefined())

test('Android asks before the service is called, and is explained once', async () => {
  phone.platform = 'android'
  phone.permissions = {}
  phone.answers = { permission: 'refuse' }
  const { showPhoneInfo, Tocall } = useServiceCall('400')
  const seen: boolean[] = []
  // Notes whether the explanation is showing at the moment of dialling: it is during the first
  // call, but not during the second, which brings the notice of the refusal instead.
  vi.mocked(makePhoneCall).mockImplementation(async () => void seen.push(showPhoneInfo.value))
  await Tocall()
  expect(notice.value).toBeUndefined()
  await Tocall()
  expect(notice.value?.title).toContain('已拒绝电话权限')
  expect([seen, showPhoneInfo.value]).toEqual([[true, false], false])
})
