import { showToast } from '@/platform/toast'
import type { AttrSheet } from './attrSheet'

const MOST = 999

/** One step of the stepper, "0" for minus; with a stock figure it stays within the stock. False when refused. */
export function modifyNum(sheet: AttrSheet, type: number | string, stock?: number | string) {
  const quantity = Number(sheet.goods_buy_num)
  const limit = Number(sheet.limit_buy_num)
  const minus = String(type) === '0'
  if (!minus && limit && quantity >= limit) {
    void showToast({ title: `该商品限购${limit}件` })
    return false
  }
  const next = minus ? Math.max(quantity - 1, 1) : limit ? quantity + 1 : Math.min(quantity + 1, MOST)
  if (stock !== undefined && next > Number(stock)) {
    void showToast({ title: '库存不足' })
    return false
  }
  sheet.goods_buy_num = next
  return true
}
