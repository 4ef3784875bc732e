/*
 * Checks the link to the web customer service that webService leaves in storage under web_service.
 * The visitor's fields and a JSON description of the goods travel in its query, so the tests parse
 * the stored link back into fields instead of comparing text.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { webService, type ServicePage } from '@/domain/customerService/webService'
import { clearStorage, getStorage, setStorage } from '@/platform/storage'
import { globalData } from '@/store/globalData'

vi.mock('@/platform/pages', () => ({ navigateTo: async () => ({ ok: true }), topPage: () => undefined }))

const address = 'https://help/?visiter_id=&visiter_name=&avatar=&from=app'

beforeEach(() => {
  clearStorage()
  setStorage('ACCESS_TOKEN', 'T1')
  const store = { option: { web_service_url: encodeURIComponent(address) }, service_mobile: 'https://m', service_pc: '' }
  Object.assign(globalData, { store: { store } })
})

async function fieldsOf(page: ServicePage, kind?: 'mch') {
  await webService(page, kind)
  // Parsing exposes bad escaping: a raw & in a name would show up as an extra field, and a raw #
  // would end the query early.
  return Object.fromEntries(new URL(getStorage<string>('web_service')).searchParams)
}

test('names in the link cannot add to it or cut it short', async () => {
  // The "$&" is there because String.replace reads it as the matched text when it stands in a
  // replacement string.
  setStorage('USER_INFO', { id: 7, nickname: '王#芳&from=web$&', avatar_url: 'https://a/1.png?s=1&t=2' })
  const goods = { id: 5, name: '75%酒精 & C+', subtitle: '消毒#1', min_price: '9.9', pic_list: [], mch: null }
  const { product, ...visitor } = await fieldsOf({ goods })
  expect(visitor).toEqual({
    visiter_id: '7',
    visiter_name: '王#芳&from=web$&',
    avatar: 'https://a/1.png?s=1&t=2',
    from: 'app',
  })
  const page = 'https://m/#/pages/goods/goods?id=5'
  expect(JSON.parse(product)).toEqual({
    pid: 5,
    title: '75%酒精 & C+',
    img: '',
    info: '消毒#1',
    price: '9.9',
    url: page,
    mobile_url: page,
    pc_url: '',
    access_token: btoa('T1'),
    mch_id: 0,
  })
})

test("a merchant's service has a link of its own, and never gets the login", async () => {
  // This link has only visiter_id, which stays empty, and the token is blank although a login is
  // stored.
  const { product, ...visitor } = await fieldsOf({ goods: { id: 5 }, customer_service: 'https://mch/?visiter_id=' }, 'mch')
  expect([visitor, JSON.parse(product).access_token]).toEqual([{ visiter_id: '' }, ''])
  clearStorage()
  // Without a link from the merchant an empty string is stored.
  await webService({}, 'mch')
  expect(getStorage('web_service')).toBe('')
})
