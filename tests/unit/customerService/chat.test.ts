/*
 * Checks how a target, either a "qiyu" link or an object, becomes the options with which the
 * customer service plugin opens. The plugin is replaced by two mocks: setUserInfo, which has to
 * report code 200 where a self-test is passed on, and openServiceActivity, whose calls are
 * examined.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { openCustomerService } from '@/domain/customerService/chat'
import { openServiceActivity, setUserInfo } from '@/platform/customerServicePlugin'
import { setStorage } from '@/platform/storage'

vi.mock('@/platform/customerServicePlugin', () => ({ setUserInfo: vi.fn(), openServiceActivity: vi.fn() }))

const opened = vi.mocked(openServiceActivity)
const title = '在线咨询'
const card = { title: '感冒灵', picture: '/a.jpg', desc: '颗粒', url: '/goods' }

beforeEach(() => {
  opened.mockClear()
  // mockReset also drops the 414 that the last test sets, so the order of the tests does not
  // matter.
  vi.mocked(setUserInfo).mockReset().mockResolvedValue({ code: 200 })
  setStorage('USER_INFO', { id: 12, nickname: '王芳', avatar_url: '/face.jpg', binding: '13800138000' })
})

// Ids in the link arrive as numbers, and a product card gains show: 1 along with ios_sendProduct.
test.each([
  ['qiyu?qiyu_id=3&qiyu_group_id=4', { title, staffId: 3, groupId: 4 }],
  ['qiyu', { title, staffId: undefined, groupId: undefined }],
  ['qiyu?healthText=偏瘦&qiyu_id=3', { title }],
  [{ staffId: 3, productDetail: card }, { staffId: 3, ios_sendProduct: true, productDetail: { ...card, show: 1 } }],
])('%o opens the chat', async (target, source) => {
  await openCustomerService(target)
  expect(opened).toHaveBeenCalledTimes(1)
  expect(opened.mock.calls[0]![0]).toMatchObject({ source, iosUi_config: { customerHeadImageUrl: '/face.jpg' } })
})

test('a self-test is told to the staff before the chat opens, or it stays closed', async () => {
  await openCustomerService('qiyu?healthText=偏瘦')
  // The plugin takes the user's data as JSON text, hence the parsing before the comparison.
  expect(JSON.parse(vi.mocked(setUserInfo).mock.calls[0]![0].data)).toEqual([
    { key: 'real_name', value: '王芳' },
    { key: 'avatar', value: '/face.jpg' },
    { key: 'mobile_phone', value: '13800138000' },
    { index: 0, key: 'id', label: '用户ID', value: 12 },
    { index: 1, key: 'healthSelfTest', label: '健康自测', value: '偏瘦' },
  ])
  vi.mocked(setUserInfo).mockResolvedValue({ code: 414 })
  await openCustomerService('qiyu?healthText=偏瘦')
  // Still the one call from before: the refusal with 414 has kept the second chat shut.
  expect(opened).toHaveBeenCalledTimes(1)
})
