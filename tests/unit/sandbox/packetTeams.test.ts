/*
 * Plays packet teams from opening to coupon, and checks how a coupon narrows the goods on offer. A
 * captain opens a team through the API, others join either through the API or through the sandbox
 * levers, and a full team lets him claim a coupon. Expiry is tested by moving the sandbox clock
 * instead of waiting.
 */
import { expect, it } from 'vitest'
import { openCoupons } from '@sandbox/coupons/spending'
import { api } from '@sandbox/api'
import { shopper } from './shopper'

const { participate, teamlist, neckpacket, mypacket } = api.packet
const DAY = 86_400_000

type Shopper = ReturnType<typeof shopper>

/** Opens a team and lets two others join. */
async function fill(captain: Shopper, { withNewcomer = false } = {}) {
  // Posting without a team id opens a team, or returns the one still forming; the levers take that
  // id as a string.
  const { unpackPacketListId: id } = (await captain.post(participate)).data
  const join = (act: string) => captain.sandbox.levers.act(act, { team_id: String(id) })
  join('join-packet-team')
  join(withNewcomer ? 'join-packet-team-anew' : 'join-packet-team')
  return id
}

it('keeps a user in one forming team at a time', async () => {
  const captain = shopper(1003)
  const { unpackPacketListId: id } = (await captain.post(participate)).data
  expect((await captain.post(participate)).data.unpackPacketListId).toBe(id)
  // While his own team is forming, the captain is refused a place in another one.
  expect((await captain.post(participate, { unpack_packet_list_id: 8103 })).code).toBe(1)

  const member = captain.as(1001)
  const join = () => member.post(participate, { unpack_packet_list_id: id })
  // Joining twice succeeds both times, yet the team list below still has two rows: the repeat adds
  // no second member.
  expect([await join(), await join()]).toMatchObject([{ code: 0 }, { code: 0 }])
  expect((await captain.get(teamlist)).data).toMatchObject({ title_status: 1, list: [{ is_captain: 1 }, { is_captain: 0 }] })

  captain.sandbox.levers.moveClock(DAY)
  expect((await captain.get(teamlist)).data).toMatchObject({ title_status: 3, count_down: 0 })
  // The day has run out, so the old team no longer blocks him and a different id comes back.
  expect((await captain.post(participate)).data.unpackPacketListId).not.toBe(id)
})

it('gives each member one coupon, whatever he asks again', async () => {
  const captain = shopper(1003)
  const coupons = () => openCoupons(captain.world, 1003)
  const before = coupons().length
  const upal_id = await fill(captain)
  expect((await captain.as(1001).post(neckpacket, { upal_id })).code).toBe(1)

  const first = await captain.post(neckpacket, { upal_id })
  // A repeated claim must return the same coupon data, and the count below may rise by one only.
  expect((await captain.post(neckpacket, { upal_id })).data).toEqual(first.data)
  expect(coupons()).toHaveLength(before + 1)
  // The coupon just won is expected at the front of the open coupons.
  expect(coupons()[0]!.sub_price).toBe(first.data.sub_price)
  expect((await captain.get(teamlist)).data).toMatchObject({ red_packet_status: 0, coupon_data: first.data })
  expect((await captain.get(mypacket)).data.list).toHaveLength(1)
  captain.sandbox.levers.moveClock(8 * DAY)
  expect((await captain.get(mypacket)).data.list).toHaveLength(0)
})

it('doubles what is in the packets when somebody new has joined', async () => {
  const amountOf = async (withNewcomer: boolean) => {
    // A fresh shopper for each amount keeps the first team and its coupon from affecting the
    // second.
    const captain = shopper(1003)
    const upal_id = await fill(captain, { withNewcomer })
    return Number((await captain.post(neckpacket, { upal_id })).data.sub_price)
  }
  expect(await amountOf(true)).toBe(2 * (await amountOf(false)))
})

it('narrows the goods of a coupon to a tab without leaving them', async () => {
  const { get } = shopper()
  const goods = async (query: object) => (await get(api.default.coupon_goods, { mch_cat_id: 4, ...query })).data
  const all = await goods({})
  const tab = await goods({ cat_id: all.cat_list[0]!.id })
  const ids = new Set(all.list.map(({ id }) => id))
  expect(tab.list.length).toBeGreaterThan(0)
  // Strictly fewer goods proves that the tab filters at all; the check on ids proves that it adds
  // none from outside the coupon.
  expect(tab.list.length).toBeLessThan(all.list.length)
  expect(tab.list.every(({ id }) => ids.has(id))).toBe(true)
  expect((await goods({ cat_id: 5 })).list).toEqual([])
})
