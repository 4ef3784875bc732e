import { computed, ref, watch } from 'vue'
import { getStorage, setStorage } from '@/platform/storage'
import { showToast } from '@/platform/toast'
import type { AttrSheet } from './attrSheet'

const MOST = 999
const ACCEPTED = 'oldval'

/** Undefined for an empty text. */
export function quantityIn(text: string, most = MOST) {
  const digits = text.replace(/[^\d-]/g, '')
  return digits ? Math.min(Math.max(Number(digits) || 1, 1), most) : undefined
}

/** The field of a list's sheet, in which a quantity may be typed as far as the stock reaches. */
export function useTypedQuantity(sheet: AttrSheet, stock: () => number | string | undefined) {
  const isEmpty = ref(false)
  const reset = () => (isEmpty.value = false)
  watch(() => sheet.showShadow, reset)

  function type(text: string) {
    const quantity = quantityIn(text)
    isEmpty.value = quantity === undefined
    if (quantity !== undefined && quantity > Number(stock())) {
      void showToast({ title: '库存不足，无法添加' })
      sheet.goods_buy_num = getStorage<number>(ACCEPTED) || sheet.goods_buy_num
      return
    }
    if (quantity !== undefined) setStorage(ACCEPTED, quantity)
    sheet.goods_buy_num = quantity ?? 1
  }

  return { field: computed(() => (isEmpty.value ? '' : sheet.goods_buy_num)), isEmpty, type, reset }
}
