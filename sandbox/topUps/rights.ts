/*
 * Lists memberships, shows their faces with what is left of them, and takes orders for them.
 * Nothing is reserved or counted down: the remaining stock is worked out from the order book on
 * each request. Preview and submission both pass through `wanted`, so they refuse for the same
 * reasons, and submission then hands the result to `placeTopUp`.
 */
import type { RightsDetail, RightsFace } from '../../contract/records/topUps'
import { api } from '../api'
import { payOnlineTypes } from '../checkout/payTypes'
import type { Fields } from '../fields'
import { yuan } from '../money'
import { orderBook } from '../orders/book'
import { isRevoked } from '../orders/order'
import { placeOnce } from '../orders/placeOnce'
import { payChannels } from '../payments/channels'
import { guarded, refuse, serve, whole } from '../serve'
import type { World } from '../world'
import { accountTips, codeTips, rightsCategories, type Face, type Rights } from './data'
import { placeTopUp } from './placing'

/**
 * The most characters an account may have after trimming.
 */
const LONGEST = 40

function findRights(id: number) {
  const category = rightsCategories.find(({ goods }) => goods.some((rights) => rights.id === id)) ?? refuse('该权益已下架')
  // This lookup cannot miss, since the category was picked for holding this very id.
  return { category, rights: category.goods.find((rights) => rights.id === id)! }
}

/**
 * Unpaid orders count as sold too, and a revoked one gives its piece back without any further
 * step.
 */
const soldNow = (world: World, { id }: Face) =>
  [...orderBook(world).values()].filter((order) => order.topUp?.rights?.attr_id === id && !isRevoked(order)).length

/**
 * With a stock of 3, two live orders and one revoked, `num` is 3 - 2 = 1 and `sell_out` 0.
 * `Math.max` keeps `num` at 0 if more were ordered than the stock holds.
 */
function faceRecord(world: World, face: Face): RightsFace {
  const num = Math.max(0, face.stock - soldNow(world, face))
  return {
    attr_id: face.id,
    attr_name: face.name,
    price: yuan(face.price * 100),
    underlined_price: yuan(face.listPrice * 100),
    num,
    sell_out: num ? 0 : 1,
  }
}

const detailRecord = (world: World, { isCode, faces }: Rights): RightsDetail => ({
  type: isCode ? 1 : 0,
  attr: faces.map((face) => faceRecord(world, face)),
  content: (isCode ? codeTips : accountTips).map((tip, i) => `<p>${i + 1}. ${tip}</p>`).join(''),
})

/** Sold for the account `account`; a code is known only once it has been bought. */
export const rightsTopUp = (rightsId: number, faceId: number, account: string) => {
  const { category, rights } = findRights(rightsId)
  const face = rights.faces.find(({ id }) => id === faceId) ?? refuse('该规格已下架，请重新选择')
  // Prices in the data are in yuan, `face` is in fen. Rounding is needed because 19.9 * 100 gives
  // 1989.9999999999998 in floating point, which becomes 1990. A code starts with an empty account,
  // which is filled in when the top-up is finished.
  return {
    name: rights.name,
    picture: rights.picture,
    attrs: [{ attr_group_id: 1, attr_id: face.id, attr_name: face.name }],
    face: Math.round(face.price * 100),
    account: rights.isCode ? '' : account,
    rights: { classify_id: category.id, rights_id: rights.id, attr_id: face.id },
  }
}

function wanted(world: World, fields: Fields) {
  const { rights } = findRights(fields.number('rights_id'))
  const face = rights.faces.find(({ id }) => id === fields.number('attr_id'))
  // A face that does not exist and one that is sold out get the same answer.
  if (!face || !faceRecord(world, face).num) refuse('该规格已售罄，请重新选择')
  const account = fields.text('recharge_number').trim()
  if (!rights.isCode && !account) refuse('请输入充值账号')
  if (account.length > LONGEST) refuse('充值账号过长，请核对后重新输入')
  return rightsTopUp(rights.id, face.id, account)
}

export const memberships = [
  serve(api.equityTopUp.goodsList, () =>
    rightsCategories.map(({ id, name, goods }) => ({
      classify_id: id,
      classify_name: name,
      goods_list: goods.map((rights) => ({ id: rights.id, name: rights.name, cover_pic: rights.picture })),
    })),
  ),
  serve(api.equityTopUp.goodsDetail, ({ world, query }) => detailRecord(world, findRights(query.number('rights_id')).rights)),
  guarded(api.equityTopUp.orderPreview, ({ world, query }) => {
    // Called only for its refusals; the top-up it returns is dropped.
    wanted(world, query)
    return whole({ code: 0, data: null, pay_type_list: payOnlineTypes, ...payChannels(world) })
  }),
  guarded(api.equityTopUp.orderSubmit, (call) =>
    placeOnce(call, () => {
      // Checks everything again, as the last piece may have gone since the preview.
      const topUp = wanted(call.world, call.body)
      return placeTopUp(call, { due: topUp.face, topUp })
    }),
  ),
]
