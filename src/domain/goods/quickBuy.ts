import type { AttrCombination, BuyableGoods } from '@contract/records/goods'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { navigateTo } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { sameId } from '@/utils/sameId'
import type { AttrSheet } from './attrSheet'
import { singleAttr } from './chooseAttr'
import { goodsLink, idOf, isNegotiable, nameOf, type GoodsFields } from './shownGoods'

/** An entry of any list that sells. */
export type QuickBuyItem = GoodsFields & Partial<Omit<BuyableGoods, 'id'>> & { attr?: string }

export interface QuickBuyManner {
  /** Always begins with the first values, even for the goods that the sheet showed last. */
  anew?: boolean
  /** Opens for goods without a price tag, too; the server still sells none. */
  anyPrice?: boolean
}

/** What each sheet waits for. A tap on another goods overtakes it. */
const awaited = new WeakMap<AttrSheet, QuickBuyItem>()

/** Opens the sheet for a goods of the list around it. */
export async function quickBuy(sheet: AttrSheet, item: QuickBuyItem, { anew, anyPrice }: QuickBuyManner = {}) {
  const goods_id = idOf(item)
  if (!anyPrice && isNegotiable(item)) return void showToast({ title: '面议商品不可直接购买' })
  if (!item.attr) return void navigateTo(goodsLink(goods_id))
  // Prices and stock may have changed since the sheet was filled.
  if (!anew && sameId(sheet.goods_id, goods_id) && sheet.goods.attr === item.attr) {
    awaited.delete(sheet)
    sheet.showShadow = true
    return
  }
  if (awaited.get(sheet) === item) return
  awaited.set(sheet, item)
  const reply = await answerToTap(getData(apiTable.default.return_group_list, 'POST', { attr: item.attr }))
  if (awaited.get(sheet) !== item) return
  awaited.delete(sheet)
  const attr = combinationsOf(item.attr)
  if (reply?.code !== 0 || !attr) return
  const goods_name = nameOf(item)
  Object.assign(sheet, {
    goods: item,
    goods_id,
    goods_name,
    goods_price: item.price,
    vr_type: item.vr_type ?? 0,
    isOTC: prescriptionWord(goods_name),
    attr_group: reply.data ?? [],
    attr,
    goods_attr_info: {},
    goods_attr_name: '',
    check_attr_length: 0,
    goods_buy_num: 1,
  })
  singleAttr(sheet)
  sheet.showShadow = true
}

export function combinationsOf(text: string): AttrCombination[] | undefined {
  try {
    const list: unknown = JSON.parse(text)
    return Array.isArray(list) ? list : undefined
  } catch {
    return undefined
  }
}

/** Lists have no field for it, but names carry the word that the law asks for. */
const prescriptionWord = (name: string) =>
  name.includes('处方药') && !name.includes('非处方药') ? '处方药' : '非处方药'
