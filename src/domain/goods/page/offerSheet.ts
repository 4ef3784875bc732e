import type { Reply } from '@contract/api/endpoint'
import type { Amount, AttrCombination, AttrGroup } from '@contract/records/goods'
import { computed, shallowReactive } from 'vue'
import { foundIn } from '@/domain/loading/found'
import { unlessLost } from '@/domain/server/unlessLost'
import { showToast } from '@/platform/toast'
import { tell } from '@/utils/tell'
import { createAttrSheet } from '../attrSheet'
import { attrClick, chooseAgain, groupsToChoose, namedAttrs, singleAttr } from '../chooseAttr'
import { combinationsOf } from '../quickBuy'
import { quantityIn } from '../typedQuantity'

const MOST = 999

/** What a promotion asks for the chosen combination, and how many pieces it has of it. */
export interface OfferedPiece {
  price?: Amount
  num?: Amount
  pic?: string
}

interface OfferTerms<Answer extends Reply> {
  /** `attr_list` is the JSON text of the chosen values' ids. */
  ask: (attr_list: string) => Promise<Answer>
  read: (reply: Answer) => OfferedPiece
  /** Most pieces in one order; 0 = as many as one likes. */
  limit: () => Amount | undefined
  /** The first value of every group is chosen from the beginning. */
  preselects?: boolean
  /** Tells the buyer why, if it may not. */
  mayOpen?: () => boolean
}

interface OfferedKinds {
  /** JSON text of the combinations. */
  attr: string
  attr_group_list: AttrGroup[]
  vr_type?: Amount
}

/** How kind and quantity of a promotion's goods are chosen, where price and stock are the promotion's own. */
export function createOfferSheet<Answer extends Reply>({ ask, read, limit, preselects, mayOpen }: OfferTerms<Answer>) {
  const sheet = createAttrSheet()
  const isComplete = () => sheet.check_attr_length === groupsToChoose(sheet).length
  const chosenIds = () => JSON.stringify(namedAttrs(sheet).map(({ attr_id }) => attr_id))
  let newest = 0

  const choice = shallowReactive({
    sheet,
    /** Undefined until the server has told it for the present choice. */
    piece: undefined as OfferedPiece | undefined,
    /** Nobody can type the quantity. */
    isFixed: computed(() => Number(sheet.vr_type) === 1),

    fill({ attr, attr_group_list, vr_type = 0 }: OfferedKinds) {
      const chosen = namedAttrs(sheet)
      const before = chosenIds()
      const combinations: AttrCombination[] = combinationsOf(attr) ?? []
      Object.assign(sheet, { attr: combinations, attr_group: attr_group_list, vr_type })
      Object.assign(sheet, { goods_attr_info: {}, goods_attr_name: '', check_attr_length: 0 })
      if (preselects) singleAttr(sheet)
      chooseAgain(sheet, chosen)
      if (chosenIds() !== before) forget()
      if (sheet.showShadow) void choice.look()
    },

    /** Asks for price and stock of a complete choice. */
    async look() {
      if (!isComplete()) return
      const question = ++newest
      const reply = await unlessLost(ask(chosenIds()))
      if (question === newest && reply && foundIn(reply)) choice.piece = read(reply)
    },

    /** Opens or closes the sheet. */
    toggle() {
      if (!sheet.showShadow && mayOpen && !mayOpen()) return
      sheet.showShadow = !sheet.showShadow
      void choice.look()
    },

    attrClick(groupId: number, valueId: number) {
      attrClick(sheet, groupId, valueId)
      choice.lookAnew()
    },

    /** For hosts where more than the kind decides about price and stock. */
    lookAnew() {
      forget()
      void choice.look()
    },

    modifyNum(type: '0' | '1') {
      const quantity = Number(sheet.goods_buy_num) || 1
      if (type === '0') sheet.goods_buy_num = Math.max(1, quantity - 1)
      else choice.setNum(quantity + 1)
    },

    /** An emptied field stays empty while it is typed in. */
    goodsBuyNum(text: string) {
      const quantity = quantityIn(text, Infinity)
      if (quantity === undefined) sheet.goods_buy_num = ''
      else choice.setNum(quantity)
    },

    goodsNumBlur() {
      sheet.goods_buy_num ||= 1
    },

    setNum(wanted: number) {
      const most = Number(limit()) || 0
      sheet.goods_buy_num = Math.min(wanted, most > 0 ? most : MOST)
      if (most > 0 && wanted > most) void tell('数量超过最大限购数')
    },

    /** What would be bought; undefined, with a word to the buyer, while that cannot be. */
    purchase(stock: Amount | undefined) {
      const num = Number(sheet.goods_buy_num) || 1
      if (!isComplete()) return void showToast({ title: '请选择属性' })
      if (Number(stock) < num) return void showToast({ title: '商品库存不足联系客服补货' })
      return { attr: namedAttrs(sheet), num }
    },
  })

  /** What is known, or on its way, is about another choice. */
  function forget() {
    newest++
    choice.piece = undefined
  }

  return choice
}

export type OfferSheet = Pick<
  ReturnType<typeof createOfferSheet>,
  'sheet' | 'isFixed' | 'toggle' | 'attrClick' | 'modifyNum' | 'goodsBuyNum' | 'goodsNumBlur'
>
