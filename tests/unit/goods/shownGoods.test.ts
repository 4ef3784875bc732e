/*
 * Checks how goods records from differently shaped lists are turned into one set of display
 * fields. Each row gives the raw fields, an optional wording for the list, and the part of the
 * result that matters there. Names, pictures, shop logos and ids arrive under several keys, and
 * the rows pin down which key is read.
 */
import { expect, test } from 'vitest'
import { shownGoods, type GoodsFields, type GoodsWording, type ShownGoods } from '@/domain/goods/shownGoods'

// Where both ids come, goods_id wins over id: 900 and 7 give 7. A given sign goes before the
// current price, while formerPrice keeps its own ¥, as in '￥1.90' beside '¥9.90'. A price that is
// text, such as 电询, gets no sign, and price_content replaces the price whole.
test.each<[string, GoodsFields, GoodsWording | undefined, Partial<ShownGoods>]>([
  [
    'search results',
    { id: 5, name: '维C', pic_url: 'a.png', price: '39.00', is_negotiable: 0, sales: 12, mch_name: '禾康', logo: 'l.png' },
    undefined,
    { link: '/pages/goods/goods?id=5', picture: 'a.png', price: '¥39.00', sales: '12人付款', shop: '禾康', shopLogo: 'l.png' },
  ],
  ['a category', { id: 5, mch_logo: 'm.png', service: ['包邮', ''] }, undefined, { shopLogo: 'm.png', promises: ['包邮'] }],
  [
    'likes on the home page',
    { id: 5, cover_pic: 'b.png', price: 8, all_sales: 0, page_url: '/pages/goods/goods?id=5&from=like' },
    { sign: '￥', sold: true },
    { link: '/pages/goods/goods?id=5&from=like', picture: 'b.png', price: '￥8', sales: '已售0' },
  ],
  [
    'tagged goods',
    { goods_id: 7, goods_name: '护膝', goods_image: 'c.png', price: '69.00' },
    undefined,
    { id: 7, name: '护膝', picture: 'c.png', sales: '', link: '/pages/goods/goods?id=7' },
  ],
  ['offers of the add-on zone', { id: 900, goods_id: 7, pic: 'd.png' }, undefined, { id: 7, picture: 'd.png' }],
  ['an exchange offer', { price: '9.90', add_price: '1.90' }, { sign: '￥' }, { price: '￥1.90', formerPrice: '¥9.90' }],
  ['a block that brings its price', { id: 5, price: '8.00', price_content: '￥8.00起' }, undefined, { price: '￥8.00起' }],
  ['a price on request', { id: 5, price: '电询', is_negotiable: 1 }, undefined, { price: '电询' }],
  ['a price on request in a list without a mark for it', { id: 5, price: '面议' }, { sign: '￥' }, { price: '面议' }],
  ['a text before the name', { goods_name_label_type: '1', goods_name_label: '自营' }, undefined, { textLabel: '自营', pictureLabel: '' }],
  ['a picture before the name', { goods_name_label_type: '2', goods_name_label: 'n.svg' }, undefined, { textLabel: '', pictureLabel: 'n.svg' }],
  ['a commission', { national_commission: '1.50' }, undefined, { commission: '1.50' }],
  ['no commission', { national_commission: '0.00' }, undefined, { commission: '' }],
])('shows %s', (_, fields, wording, expected) => {
  // Fields that a row leaves out are not compared, so an empty string is written out where
  // emptiness is the point.
  expect(shownGoods(fields, wording)).toMatchObject(expected)
})
