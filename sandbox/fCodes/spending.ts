import { FCodeStatus } from '../../contract/records/fCode'
import type { Id } from '../../contract/records/id'
import type { Article, Buyer } from '../pricing/articles'
import { refuse } from '../serve'
import { codesOf, statusOf, type FCode } from './codes'

export const NEEDS_CODE = '该商品需凭F码购买'

/** The code that lets somebody buy these articles; undefined where none is needed. */
export function codeFor({ world, user }: Buyer, parts: { f_code_id?: Id }[], articles: Article[]): FCode | undefined {
  const id = parts.map(({ f_code_id }) => Number(f_code_id)).find(Boolean)
  if (!id) return articles.some(({ goods }) => goods.family.byCode) ? refuse(NEEDS_CODE) : undefined
  const code = codesOf(world, user).find((own) => own.id === id) ?? refuse('F码不存在')
  const status = statusOf(world, code)
  // Whoever has missed the answer to his order looks for it here.
  if (status === FCodeStatus.Used) refuse(code.orderId ? '该F码已用于您的订单，请在订单列表中查看' : '该F码已使用')
  if (status === FCodeStatus.Expired) refuse('该F码已过期')
  const others = articles.filter(({ goods, markup }) => !markup && goods !== code.goods)
  return others.length ? refuse('该F码不适用于所选商品') : code
}
