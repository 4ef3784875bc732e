/*
 * Hands out a pass for a signed request, spends it on sending a code, and lists the sent codes at
 * /sms.
 */
import { api } from '../api'
import type { Domain } from '../domain'
import { serve } from '../serve'
import { givePass, sendCode, sentCodes } from './codes'

export const sms: Domain = {
  routes: [
    serve(api.default.res_sale, ({ world, body }) => ({
      token: givePass(world, body.text('mobile'), body.number('sign_time'), body.text('sign')),
    })),
    serve(api.default.send_code, ({ world, body }) => {
      // `token` is the pass from the route above, used up even when refused.
      sendCode(world, body.text('mobile'), body.text('token'))
      return null
    }),
  ],
  desk(app, world) {
    app.get('/sms', (c) => c.json(sentCodes(world)))
  },
}
