/*
 * Checks how the settings of a goods block decide what its cards show, whether they can be bought
 * from, what the button reads and how pictures are cut. Each case changes a few settings in a full
 * set where names, prices, sales and buying are switched on. Much depends on the layout, and the
 * shelf overrides list_style in all four functions.
 */
import type { GoodsSettings } from '@contract/records/decoratedBlocks'
import type { GoodsCard } from '@contract/records/goodsLists'
import { expect, test } from 'vitest'
import { buyTextOf, goodsInBlock, pictureLook, sellsDirectly } from '@/domain/decoratedPages/goodsBlock'

const everything: GoodsSettings = {
  list: [],
  interval: 0,
  is_cat: 0,
  cat_position: 0,
  cat_style: 0,
  list_style: 0,
  style: 0,
  per: 0,
  fill: 0,
  mark: 0,
  mark_url: '',
  name: 1,
  price: 1,
  all_sales: 1,
  buy: 1,
  buy_list: 0,
  buy_content: '',
}
/**
 * Both fields together make the shelf; cases that add a list_style to it prove that the latter no
 * longer counts.
 */
const shelf = { is_cat: 1, cat_position: 1 }

const goods: GoodsCard = {
  id: 5,
  name: '护膝',
  cover_pic: 'a.png',
  price: '9.00',
  price_content: '￥9.00',
  page_url: '/pages/goods/goods?id=5',
  attr: '[]',
  shop_name: '睿衡',
  all_sales: 7,
  national_commission: '1.00',
  marketing_price_label: '孝心价',
  goods_name_label_type: '1',
  goods_name_label: '自营',
}

// Whatever is hidden comes back as an empty string, not as undefined. Switching off prices takes
// the sales along, and a shelf drops even the commission and the price label.
test.each<[string, Partial<GoodsSettings>, string[]]>([
  ['large cards', {}, ['护膝', '￥9.00', '7人付款', '睿衡', '1.00', '孝心价']],
  ['two columns', { list_style: 2 }, ['护膝', '￥9.00', '', '', '1.00', '孝心价']],
  ['a carousel', { list_style: 5 }, ['护膝', '￥9.00', '7人付款', '睿衡', '1.00', '孝心价']],
  ['a shelf, whatever the list style', { ...shelf, list_style: 1 }, ['护膝', '￥9.00', '', '', '', '']],
  ['cards without names', { name: 0 }, ['', '￥9.00', '7人付款', '睿衡', '1.00', '孝心价']],
  ['cards without prices, which would lead the sales', { price: 0 }, ['护膝', '', '', '睿衡', '1.00', '孝心价']],
])('%s show what their settings allow', (_, settings, expected) => {
  const { name, price, sales, shop, commission, priceLabel } = goodsInBlock(goods, { ...everything, ...settings })
  expect([name, price, sales, shop, commission, priceLabel]).toEqual(expected)
})

// The two carousels sell directly even with buy: 0. A strip does not, yet a shelf with the strip's
// list_style does, because the shelf is judged first.
test.each<[string, boolean, Partial<GoodsSettings>]>([
  ['rows', true, { list_style: 1 }],
  ['rows that are told not to', false, { list_style: 1, buy: 0 }],
  ['centred cards', false, { style: 2 }],
  ['a shelf of centred cards', false, { ...shelf, style: 3 }],
  ['a shelf with the style of a strip', true, { ...shelf, list_style: 4 }],
  ['three columns', false, { list_style: 3 }],
  ['a strip', false, { list_style: 4 }],
  ['a carousel in any case', true, { list_style: 5, buy: 0, style: 3 }],
  ['a carousel of three in any case', true, { list_style: 6, buy: 0 }],
])('%s can be bought from: %s', (_, expected, settings) => {
  expect(sellsDirectly({ ...everything, ...settings })).toBe(expected)
})

// An undefined text means no worded button: buy_list 1 has none even when buy_content is filled.
// Where there is one, an empty buy_content falls back to '购买'.
test.each<[Partial<GoodsSettings>, string | undefined]>([
  [{ buy_list: 1, buy_content: '抢' }, undefined],
  [{ buy_list: 2 }, '购买'],
  [{ buy_list: 5, buy_content: '抢' }, '抢'],
  [{ buy_list: 5, list_style: 5 }, undefined],
  [{ ...shelf, buy_list: 5, list_style: 5 }, '购买'],
])('the button of %o reads %s', (settings, text) => {
  expect(buyTextOf({ ...everything, ...settings })).toBe(text)
})

// The ratio from per: 2 holds for large cards only, as two columns and the shelf stay square. With
// fill: 1 the picture covers its frame, except in a carousel, where it is stretched to fill.
test.each<[Partial<GoodsSettings>, string, string]>([
  [{ per: 2 }, '2 / 1', 'contain'],
  [{ list_style: 2, per: 2, fill: 1 }, '1', 'cover'],
  [{ list_style: 5, fill: 1 }, '1', 'fill'],
  [{ ...shelf, per: 2 }, '1', 'contain'],
  [{ ...shelf, list_style: 5, fill: 1 }, '1', 'cover'],
])('pictures of %o have the shape %s and the fit %s', (settings, ratio, fit) => {
  expect(pictureLook({ ...everything, ...settings })).toEqual({ '--picture-ratio': ratio, '--picture-fit': fit })
})
