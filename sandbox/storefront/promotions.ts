/*
 * Wraps flash sales, group buying and bargains in blocks of one common shape and sets them out on
 * a page of special offers. Goods are fetched per call, so each block shows what its promotion
 * yields for that caller.
 */
import type { DecoratedPage } from '../../contract/records/decoratedPage'
import type { PromotionGoods } from '../../contract/records/promotionGoods'
import { nameLabel } from '../pictures/labels'
import { bargainGoods, flashSaleGoods, groupBuyGoods } from '../promotions/inBlocks'
import type { Call } from '../serve'
import { block, decorate, gap, title } from './blocks'

/**
 * The mark text decides both fields: with one, mark is 1 and a label is drawn; without one, mark
 * is 0.
 */
const settings = (goods_list: PromotionGoods[], list_style: number, mark = '') => ({
  list: [{ goods_list }],
  list_style,
  mark: mark ? 1 : 0,
  mark_url: mark && nameLabel(mark, 'coral'),
})

export const flashSaleBlock = (call: Call, list_style: number) => block('miaosha', settings(flashSaleGoods(call), list_style))
export const groupBuyBlock = (call: Call, list_style: number) => block('pintuan', settings(groupBuyGoods(call), list_style))
export const bargainBlock = (call: Call, list_style: number) => block('bargain', settings(bargainGoods(call), list_style, '砍价'))

/**
 * The flash sale stands here twice, in list styles 2 and 0, from the same goods.
 */
export const bargainHall = (call: Call): DecoratedPage =>
  decorate(
    21,
    '天天特价',
    [
      title('整点秒杀', '一天五场 每场都有新货'),
      flashSaleBlock(call, 2),
      flashSaleBlock(call, 0),
      groupBuyBlock(call, 1),
      bargainBlock(call, 1),
      gap(30),
    ],
    '#fdeee8',
  )
