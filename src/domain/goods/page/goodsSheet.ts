import type { GoodsRecord } from '@contract/records/goodsRecord'
import { computed } from 'vue'
import { navigateTo, type PageOptions } from '@/platform/pages'
import { getStorage } from '@/platform/storage'
import { showToast } from '@/platform/toast'
import { isSet } from '@/utils/flags'
import { createAttrSheet, SubmitType } from '../attrSheet'
import { modifyNum } from '../buyQuantity'
import { attrClick, chooseAgain, chosenAttrs, singleAttr } from '../chooseAttr'
import { discounts, noPrices, type GoodsPrices } from '../goodsPrices'
import { combinationsOf } from '../quickBuy'
import { goodsSubmit, showShadowFun } from '../sheetSubmit'
import { quantityIn } from '../typedQuantity'

/** Only the stock limits what is typed here, but a total has to fit the page. */
const MOST_TYPED = 99_999

interface OwnFields extends GoodsPrices {
  /** False while the sheet is open for a prescription. */
  recipeBtn: boolean
}

/** The sheet of a goods page: how kind and quantity are chosen there, and what that costs. */
export function createGoodsSheet({ id = '', card_secret = '', is_have_postage = '' }: PageOptions) {
  const sheet = createAttrSheet<OwnFields>({ ...noPrices(), recipeBtn: true, goods_id: id, card_secret, is_have_postage })
  let goods: GoodsRecord | undefined
  let login = getStorage('ACCESS_TOKEN')

  const isFixed = computed(() => !!sheet.card_secret || Number(sheet.vr_type) === 1)
  const reckon = () => goods && discounts(sheet, goods)

  return {
    sheet,
    /** Nobody can change the quantity. */
    isFixed,

    /** Begins with the first values, unless the buyer is choosing or had to log in for his choice; the quantity stays. */
    fill(loaded: GoodsRecord) {
      const before = login
      login = getStorage('ACCESS_TOKEN')
      const chosen = sheet.showShadow || login !== before ? chosenAttrs(sheet) : []
      goods = loaded
      Object.assign(sheet, {
        goods,
        vr_type: goods.vr_type,
        isOTC: Number(goods.is_recipe) === 0 ? '非处方药' : '处方药',
        attr: combinationsOf(goods.attr) ?? [],
        attr_group: goods.attr_group_list ?? [],
        goods_attr_info: {},
        goods_attr_name: '',
        check_attr_length: 0,
      })
      sheet.limit_buy_num = sheet.card_secret ? 1 : ''
      singleAttr(sheet)
      chooseAgain(sheet, chosen)
      reckon()
    },

    /** Without a type it only opens or closes; with one it submits when the sheet is open already. */
    showShadowFun(type?: SubmitType, recipebtn = false) {
      if (isSet(goods?.is_negotiable)) return void showToast({ title: '面议商品不可直接购买' })
      const needsCode = isSet(goods?.is_f_goods) && !sheet.f_code_id
      if (type === SubmitType.BuyNow && needsCode) return void navigateTo('/promotion/new_features/convert/convert')
      showShadowFun(sheet, type)
      sheet.recipeBtn = !(recipebtn && sheet.showShadow)
    },

    attrClick(groupId: number, valueId: number) {
      attrClick(sheet, groupId, valueId)
      reckon()
    },

    modifyNum(type: '0' | '1') {
      if (sheet.card_secret) return void showToast({ title: '兑换商品不允许修改购买数量' })
      if (isFixed.value) return
      modifyNum(sheet, type)
      reckon()
    },

    /** An emptied field stays empty while it is typed in. */
    goodsBuyNum(text: string) {
      const quantity = quantityIn(text, MOST_TYPED)
      sheet.goods_buy_num = quantity ?? ''
      if (quantity) reckon()
    },

    goodsNumBlur() {
      if (Number(sheet.goods_buy_num) >= 1) return
      sheet.goods_buy_num = 1
      reckon()
    },

    goodsSubmit: () => goodsSubmit(sheet),
  }
}

export type GoodsSheet = ReturnType<typeof createGoodsSheet>
