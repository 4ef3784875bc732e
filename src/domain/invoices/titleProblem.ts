import { TitleType, type InvoiceTitle } from '@contract/records/invoice'
import { isTaxpayerNumber } from '@contract/wire/taxpayerNumber'

/** Why no invoice can be made out to this title, if anything. */
export function titleProblem({ type, header, taxpayer }: Pick<InvoiceTitle, 'type' | 'header' | 'taxpayer'>) {
  if (!header) return '请填写发票抬头'
  if (type !== TitleType.Enterprise) return ''
  if (!taxpayer) return '请填写纳税人识别号'
  return isTaxpayerNumber(taxpayer) ? '' : '请填写正确的纳税人识别号'
}

/** As it was typed, without what only looks like a part of it. */
export const tidyTitle = ({ type, header, taxpayer, is_default }: InvoiceTitle): InvoiceTitle => ({
  type,
  header: header.trim(),
  taxpayer: type === TitleType.Enterprise ? taxpayer.normalize('NFKC').replace(/\s/g, '').toUpperCase() : '',
  is_default,
})
