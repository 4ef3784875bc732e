/*
 * Holds the form in which a buyer chooses the invoice for one shop's part of an order. It starts
 * from the part named in the page link, and the saved titles are loaded whenever the page shows,
 * to fill an empty form or follow a correction. Submitting tidies and checks the title, saves it
 * first if it is to be the default, then hands the choice to the page below and goes back.
 * Declining takes the same way back with choice 0.
 */
import type { InvoiceChoice } from '@contract/records/checkout'
import type { Id } from '@contract/records/id'
import { TitleType, type SavedTitle } from '@contract/records/invoice'
import { computed, reactive } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { navigateBack, onShow, pageBelow, topPage, usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { waitVisibly } from '@/platform/waiting'
import { oneAtATime } from '@/utils/oneAtATime'
import { sameId } from '@/utils/sameId'
import { saveTitle } from './saveTitle'
import { tidyTitle, titleProblem } from './titleProblem'

interface InvoicedPart {
  mch_id: Id
  choice_invoice_id?: number
  invoice?: InvoiceChoice
}

/** The shop's part of the order that the link names. */
function partInLink(mch_list = '', index = ''): InvoicedPart | undefined {
  // An absent list is an empty string, which JSON.parse rejects, so the result is undefined; an
  // absent index counts as 0 and picks the first part.
  try {
    return JSON.parse(mch_list)[Number(index)]
  } catch {
    return undefined
  }
}

/**
 * Choices travel one higher than their place in invoice_list: place 0 goes out as 1 and place 1 as
 * 2, which leaves 0 free for this.
 */
const NO_INVOICE = 0
/** Its place in `invoice_list`; only enterprises get one. */
const VAT_SPECIAL = 1

/** What invoice the buyer wants for one shop's part of his order. */
export function useInvoice() {
  const page = usePage()
  const { mch_list, index } = page.options
  const part = partInLink(mch_list, index)
  let known: SavedTitle[] = []
  const titles = createLoader({
    ask: () => getData(apiTable.user.get_invoice_list, 'GET'),
    onRecord({ list }) {
      const usual = list.find(({ is_default }) => Number(is_default) === 1)
      // Applies only while no titles are known and the form has none, so a reload does not replace
      // what the buyer typed or chose earlier.
      if (!known.length && usual && !state.invoice_title) take(usual)
      // Looks in the former list for the title that the form still matches exactly. If the buyer
      // has typed something else, nothing matches and his text stays. This is why known is
      // replaced last.
      const before = known.find(isInForm)
      const corrected = before && list.find(({ id }) => sameId(id, before.id))
      if (corrected && JSON.stringify(corrected) !== JSON.stringify(before)) take(corrected, before)
      known = list
    },
  })
  const state = reactive({
    invoice_list: ['普通发票', '增值税专用发票'],
    invoice_index: Math.max(0, Number(part?.choice_invoice_id ?? 0) - 1),
    invoice_title_type: TitleType.Person as number,
    invoice_title: '',
    invoice_code: '',
    default_type: 0,
    ...part?.invoice,
    detailed_type: true,
    invoicetc_show: false,
    /** Unknown until the server has told them. */
    invoice_title_list: computed(() => titles.record?.list),
    problem: computed(() => titles.problem),
    invoiceCheck,
    invoiceTitleType,
    checkInvoice,
    submitInvoice: oneAtATime(submitInvoice),
    notInvoice: () => answer(NO_INVOICE),
  })

  function invoiceCheck(place = 0) {
    state.invoice_index = place
    if (place === VAT_SPECIAL) state.invoice_title_type = TitleType.Enterprise
  }

  function invoiceTitleType(type: number) {
    if (type === TitleType.Person && state.invoice_index === VAT_SPECIAL) {
      return void showToast({ title: '增值税专用发票仅支持企业抬头' })
    }
    state.invoice_title_type = type
  }

  const isInForm = ({ type, header, taxpayer }: SavedTitle) =>
    Number(type) === state.invoice_title_type && header === state.invoice_title && taxpayer === state.invoice_code

  function take({ type, header, taxpayer, is_default }: SavedTitle, before?: SavedTitle) {
    // A personal title cannot go with the special invoice, so the choice falls back to the
    // ordinary one.
    if (Number(type) === TitleType.Person) state.invoice_index = 0
    state.invoice_title_type = Number(type)
    state.invoice_title = header
    state.invoice_code = taxpayer
    // Whoever has corrected something else keeps his tick.
    if (is_default !== before?.is_default) state.default_type = Number(is_default)
  }

  function checkInvoice(place: number) {
    take(state.invoice_title_list![place]!)
    state.invoicetc_show = false
  }

  function answer(choice_invoice_id: number, invoice?: InvoiceChoice) {
    if (part) pageBelow()?.call('chooseInvoice', part.mch_id, { choice_invoice_id, invoice })
    return navigateBack(1, page)
  }

  async function submitInvoice() {
    // The title may have been corrected a moment ago.
    if (known.length && titles.loading) await waitVisibly(titles.load())
    // Read after the wait, because the reload may have put corrected values into the form through
    // take.
    const { invoice_title_type, invoice_title, invoice_code, default_type, invoice_index, detailed_type } = state
    const typed = { type: invoice_title_type, header: invoice_title, taxpayer: invoice_code, is_default: default_type }
    const title = tidyTitle(typed)
    const problem = titleProblem(title) || (detailed_type ? '' : '请选择发票内容')
    if (problem) return void showToast({ title: problem })
    if (default_type === 1 && !(await saveTitle(title))) return
    // Saving takes time, and a buyer who is on another page by now must not be navigated from
    // here.
    if (topPage() !== page) return
    const { type, header, taxpayer } = title
    await answer(invoice_index + 1, { invoice_title_type: type, invoice_title: header, invoice_code: taxpayer })
  }

  onShow(() => void titles.load())
  return state
}
