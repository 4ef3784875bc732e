/*
 * Serves the F code pages: redeeming a code, listing one's own by status, showing the goods a code
 * is for, and the topic from which codes are claimed. Redeeming only writes the user's id onto the
 * shared entry in fCodes, and the list then finds it through codesOf. Refusals end a request
 * before anything is changed.
 */
import { FCodeStatus, type FCodeRecord } from '../../contract/records/fCode'
import { api } from '../api'
import { plainRecord } from '../catalogue/record'
import { dayOf } from '../days'
import type { Domain } from '../domain'
import { pageOf } from '../paging'
import { guarded, refuse, serve, type UserCall } from '../serve'
import type { World } from '../world'
import { claim, topicNamed } from './claiming'
import { codesOf, fCodes, statusOf, type FCode } from './codes'

const PAGE = 10

const record = (world: World, code: FCode): FCodeRecord => ({
  id: code.id,
  code: code.code,
  start_time: dayOf(code.since).replaceAll('-', '.'),
  end_time: dayOf(code.until).replaceAll('-', '.'),
  status: statusOf(world, code),
  goods_name: code.goods.title,
})

/** Whoever redeems his own code again has missed the answer. */
function redeem({ world, user, body }: UserCall) {
  const text = body.text('code').toUpperCase()
  const code = fCodes(world).find((known) => known.code === text) ?? refuse('F码不存在，请核对后重新输入')
  // This has to come before the owner check, which would refuse the repeat. A used or expired code
  // of his own goes on to that refusal.
  if (code.userId === user.id && statusOf(world, code) === FCodeStatus.Unused) return null
  // A code claimed for a number counts as taken even while it has no userId.
  if (code.userId || code.mobile) refuse('该F码已被领取')
  if (code.until < world.now()) refuse('该F码已过期')
  code.userId = user.id
  return null
}

export const fCodeDesk: Domain = {
  routes: [
    guarded(api.user.exchange, redeem),
    guarded(api.user.encoding, ({ world, user, query }) => {
      const wanted = codesOf(world, user).filter((code) => statusOf(world, code) === query.number('status', 1))
      const { list, page_count } = pageOf(wanted, query, PAGE)
      return { list: list.map((code) => record(world, code)), page_count }
    }),
    guarded(api.default.fcodegood, (call) => {
      // Only his own codes are searched, so somebody else's id reads as unknown.
      const code = codesOf(call.world, call.user).find(({ id }) => id === call.query.number('id')) ?? refuse('F码不存在')
      return plainRecord(call, code.goods)
    }),
    serve(api.default.subject, ({ query }) => {
      const { name, picture } = topicNamed(query.number('subject_id'))
      return { name, background_url: picture }
    }),
    serve(api.default.pulldowm, claim),
  ],
}
