/*
 * Connects the merchant's application, deposit and shop overview to their routes, and lists open
 * applications for the desk. Terms and categories can be read without logging in, whereas
 * applying, paying and seeing one's shop go through guarded routes that supply the user.
 */
import { api } from '../api'
import type { Domain } from '../domain'
import { yuan } from '../money'
import { qrCode } from '../pictures/qrCode'
import { guarded, refuse, serve, whole } from '../serve'
import { shopOwnedBy } from '../shops/shops'
import { apply, depositBill, depositFor, formFor, merchantActs, merchantTasks, stateOf } from './applications'
import { levels } from './data'
import { myShop } from './myShop'

/** Users who open a shop and run it from the app. */
export const merchants: Domain = {
  routes: [
    serve(api.shop.mch_message, ({ query }) => formFor(query.number('mch_type'))),
    serve(api.shop.apply, () => ({ mch_common_cat_list: levels })),
    guarded(api.shop.submit, (call) => {
      apply(call)
      return whole({ code: 0, msg: '申请已提交，请等待审核', data: null })
    }),
    serve(api.shop.mchmoney, ({ query }) => yuan(depositFor(query.number('mch_type')))),
    guarded(api.shop.paymoney, (call) => whole({ code: 0, data: null, res: depositBill(call) })),
    guarded(api.shop.myshop, ({ world, user, query }) => {
      const type = query.number('mch_type')
      // Any state other than 0 counts as not open and is handed to the app as the code of the
      // refusal.
      const state = stateOf(world, user.id, type)
      if (state) refuse('您的店铺还没有开通', state)
      // Only type 1 has a shop to look up; other types get the same record with zero figures.
      return myShop(world, type === 1 ? shopOwnedBy(world, user.id) : undefined)
    }),
    guarded(api.shop.shop_qrcode, ({ world, user, request }) => {
      const shop = shopOwnedBy(world, user.id)
      // Resolved against the request's own address, so the code leads back to the host that the
      // app is using.
      const link = shop && new URL(`/site/#/pages/store/index/index?mch_id=${shop.id}`, request.url).href
      return { qrcode_pic: link ? qrCode(link) : '' }
    }),
  ],
  acts: merchantActs,
  desk(app, world) {
    app.get('/merchants', (c) => c.json(merchantTasks(world)))
  },
}
