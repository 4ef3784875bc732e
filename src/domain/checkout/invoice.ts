/*
 * Opens the invoice page with the invoice choices of the shops as JSON and the position of the
 * shop that the buyer came from.
 */
import type { Id } from '@contract/records/id'
import { buildLink, navigateTo } from '@/platform/pages'
import type { Checkout } from './checkout'

/** The page answers with `chooseInvoice`. */
export function toInvoicePage({ goods_list }: Checkout, mch_id: Id) {
  const mch_list = goods_list.map(({ mch_id, choice_invoice_id, invoice }) => ({ mch_id, choice_invoice_id, invoice }))
  const index = goods_list.findIndex((part) => part.mch_id === mch_id)
  return navigateTo(buildLink('/pages/invoice/invoice', { index, mch_list: JSON.stringify(mch_list) }))
}
