/*
 * Checks invoice titles and the form that hands one to an order. The form reads from its page
 * options which shop's part of the order it serves, stores the title on the server if it is to be
 * the default, and then calls the page below with the choice. One shared object plays each of
 * these pages, and its show function lets a test return to the form.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { tidyTitle, titleProblem } from '@/domain/invoices/titleProblem'
import { useInvoice } from '@/domain/invoices/useInvoice'
import { apiTable } from '@/domain/server/apiTable'
import { notice } from '@/platform/notice'
import { fakeServer } from '../fakeServer'

const page = vi.hoisted(() => ({ options: {}, call: vi.fn(), show: () => {} }))
vi.mock('@/platform/pages', () => ({
  navigateBack: async () => {},
  onShow: (hook: () => void) => (page.show = hook),
  pageAround: () => undefined,
  pageBelow: () => page,
  topPage: () => page,
  usePage: () => page,
}))

let server: ReturnType<typeof fakeServer>
beforeEach(() => {
  server = fakeServer()
  page.call.mockClear()
  // Index 1 picks the second part of the order, which is why the choice is later handed over with
  // shop 3.
  page.options = { index: '1', mch_list: JSON.stringify([{ mch_id: 0 }, { mch_id: 3, choice_invoice_id: 0 }]) }
})

// A name of spaces counts as empty. The last number has full-width digits, a space and small
// letters, and passes once tidyTitle has run.
it.each([
  [1, '林小满', '', ''],
  [1, ' ', '', '请填写发票抬头'],
  [2, '小满文化', '', '请填写纳税人识别号'],
  [2, '小满文化', '9133', '请填写正确的纳税人识别号'],
  [2, '小满文化', '９１３３０１０６ ma2xjh0018', ''],
])('a title of type %i for "%s" with "%s"', (type, header, taxpayer, problem) => {
  expect(titleProblem(tidyTitle({ type, header, taxpayer, is_default: 0 }))).toBe(problem)
})

it('hands the choice to the shop’s part of the order, and keeps a default title first', async () => {
  const invoice = useInvoice()
  Object.assign(invoice, { invoice_title: '小满文化', invoice_code: '91330106MA2XJH0018', default_type: 1 })
  // Choosing the special invoice moves the title to type 2, and the attempt to go back to type 1
  // is refused with a notice.
  invoice.invoiceCheck(1)
  invoice.invoiceTitleType(1)
  expect([invoice.invoice_title_type, notice.value?.title]).toEqual([2, '增值税专用发票仅支持企业抬头'])
  // The default title has to be stored first; when that fails, the order gets nothing.
  server.answer(apiTable.user.push_invoice, { code: 1, msg: '抬头有误' })
  await invoice.submitInvoice()
  expect([notice.value?.title, page.call.mock.calls]).toEqual(['抬头有误', []])

  server.answer(apiTable.user.push_invoice, { code: 0, data: { id: 5 } })
  await invoice.submitInvoice()
  const title = { invoice_title_type: 2, invoice_title: '小满文化', invoice_code: '91330106MA2XJH0018' }
  expect(page.call).toHaveBeenCalledExactlyOnceWith('chooseInvoice', 3, { choice_invoice_id: 2, invoice: title })
})

it('takes the chosen title again once it was corrected, but leaves what was typed', async () => {
  const title = { id: 5, type: 2, header: '小满文化', taxpayer: '91330106MA2XJH0018', is_default: 0 }
  const corrected = { ...title, taxpayer: '91330106MA2XJH0026' }
  const showWith = (told: object) => {
    // The chosen title stands second, behind another one, so checkInvoice(1) picks the title with
    // id 5.
    server.answer(apiTable.user.get_invoice_list, { code: 0, data: { list: [{ ...title, id: 4, header: '别家' }, told] } })
    page.show()
  }
  const invoice = useInvoice()
  showWith(title)
  // The list arrives later; waitFor repeats the choice for as long as it throws.
  await vi.waitFor(() => invoice.checkInvoice(1))
  invoice.default_type = 1
  showWith(corrected)
  await invoice.submitInvoice()
  // A number typed by hand has to survive the next showing, though the list then brings a
  // different one for the same title.
  invoice.invoice_code = '91330106MA2XJH0034'
  showWith(title)
  await invoice.submitInvoice()
  const numbers = server.sent(apiTable.user.push_invoice).map(({ taxpayer }) => taxpayer)
  expect(numbers).toEqual([corrected.taxpayer, '91330106MA2XJH0034'])
})

// Options that are missing or cannot be parsed must neither throw nor lead to a call on the page
// below.
it.each([{ index: '0', mch_list: 'broken' }, {}])('opened alone with %o it just goes back', async (options) => {
  page.options = options
  await useInvoice().notInvoice()
  expect(page.call).not.toHaveBeenCalled()
})
