import type { Parcel } from '@contract/records/order'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { awaitsParcel, showsBuyerParcel, showsReturnAddress } from '@/domain/afterSale/afterSaleParts'
import { typedAmount } from '@/domain/money'
import { createRefundRequest } from '@/domain/afterSale/refundRequest'
import { shownParcels } from '@/domain/orders/useParcels'
import { apiTable } from '@/domain/server/apiTable'
import { uploadFile } from '@/platform/http/files'
import { notice } from '@/platform/notice'
import { navigateBack } from '@/platform/pages'
import { setStorage } from '@/platform/storage'
import { fakeServer } from '../fakeServer'

vi.mock('@/platform/pages', async (original) => ({
  ...(await original<typeof import('@/platform/pages')>()),
  navigateBack: vi.fn(),
}))
vi.mock('@/platform/http/files', async (original) => ({
  ...(await original<typeof import('@/platform/http/files')>()),
  uploadFile: vi.fn(),
}))

it.each([
  ['12.345', '12.34'],
  ['.5', '.5'],
  ['', ''],
  ['8.', '8.'],
  ['1.2.3', '1.2'],
  ['12元', '12'],
  ['-3', ''],
])('of "%s" the amount is "%s"', (typed, kept) => {
  expect(typedAmount(typed)).toBe(kept)
})

it.each([
  // type, status, agreed, sent -> address, form, buyer's parcel
  [1, 0, 0, 0, false, false, false],
  [1, 0, 1, 0, true, true, false],
  [1, 0, 1, 1, true, false, false],
  [2, 0, 1, 1, true, false, true],
  [2, 1, 1, 1, false, false, false],
  [2, 2, 1, 1, true, false, true],
  [1, 3, 0, 0, false, false, false],
  [1, 4, 1, 0, false, false, false],
])('type %i with status %i, agreed %i, sent %i', (refund_type, refund_status, is_agree, is_user_send, ...parts) => {
  const flags = { refund_type, refund_status, is_agree, is_user_send }
  expect([showsReturnAddress(flags), awaitsParcel(flags), showsBuyerParcel(flags)]).toEqual(parts)
})

it.each([
  [undefined, ['a', 'b', 'c']],
  ['1', ['b']],
  ['0', ['a']],
  ['5', ['a', 'b', 'c']],
])('the parcel at %s', (express_index, shown) => {
  const parcels = ['a', 'b', 'c'].map((express_no) => ({ express_no }) as Parcel)
  expect(shownParcels(parcels, express_index).map(({ express_no }) => express_no)).toEqual(shown)
})

describe('a refund request', () => {
  const { refund } = apiTable.order
  let server: ReturnType<typeof fakeServer>
  const answerUploads = (answer: (file: string) => object) =>
    vi.mocked(uploadFile).mockImplementation(async ({ file }) => ({ status: 200, data: JSON.stringify(answer(file)) }))

  const request = () => createRefundRequest({ endpoint: refund, back: 3, fields: () => ({ type: 1 }) })

  beforeEach(() => {
    setStorage('ACCESS_TOKEN', 'lin')
    vi.useFakeTimers()
    vi.clearAllMocks()
    server = fakeServer()
    return () => vi.useRealTimers()
  })

  it('needs a reason, and goes out once', async () => {
    const { form, btnRefund } = request()
    form.desc = ' \n'
    await btnRefund()
    expect(notice.value?.title).toBe('请输入申请原因')
    form.desc = ' 坏了 '
    void btnRefund()
    void btnRefund()
    await vi.advanceTimersByTimeAsync(800)
    expect(server.sent(refund)).toEqual([expect.objectContaining({ type: '1', desc: '坏了' })])
    expect(server.sent(refund)[0]).not.toHaveProperty('pic_list')
    expect(navigateBack).toHaveBeenCalledExactlyOnceWith(3, undefined)
  })

  it('waits until every photo has arrived, and sends again only what is missing', async () => {
    const { form, btnRefund } = request()
    Object.assign(form, { desc: '坏了', pic_list: [{ path: 'a' }, { path: 'b' }] })
    answerUploads((file) => (file === 'b' ? { code: 1, msg: '文件过大', data: null } : { code: 0, data: { url: `/${file}` } }))
    await btnRefund()
    expect([notice.value?.title, server.sent(refund)]).toEqual(['文件过大', []])

    answerUploads((file) => ({ code: 0, data: { url: `/${file}` } }))
    void btnRefund()
    await vi.advanceTimersByTimeAsync(800)
    expect(vi.mocked(uploadFile).mock.calls.map(([{ file }]) => file)).toEqual(['a', 'b', 'b'])
    expect(server.sent(refund)).toEqual([expect.objectContaining({ pic_list: '["/a","/b"]' })])
  })

  it('keeps the form when the shop refuses', async () => {
    server.answer(refund, { code: 1, msg: '退款金额过高' })
    const { form, btnRefund } = request()
    form.desc = '坏了'
    await btnRefund()
    await vi.advanceTimersByTimeAsync(1999)
    expect([notice.value?.title, form.desc]).toEqual(['退款金额过高', '坏了'])
    expect(navigateBack).not.toHaveBeenCalled()
  })
})
