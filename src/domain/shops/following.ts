/*
 * Tells whether a shop is followed and switches it. Marks kept by shop id are shared by all
 * callers and go before the `is_follow` of a record. Records fetched through `askForShop` feed the
 * marks, and a successful tap changes them.
 */
import type { Endpoint, Reply } from '@contract/api/endpoint'
import type { ShopProfile } from '@contract/records/shopFront'
import { foundIn } from '@/domain/loading/found'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { clickLogin } from '@/domain/session/loginGuard'
import { showToast } from '@/platform/toast'
import { createFacts, thisMoment } from '@/store/facts'
import { oneAtATime } from '@/utils/oneAtATime'

type Shop = Pick<ShopProfile, 'id' | 'is_follow'>

/** One truth for all pages that show the shop. */
const marks = createFacts<{ isOn: boolean }>()

const isTold = ({ is_follow }: Shop) => Number(is_follow) !== 0

/**
 * With `??` a mark of false still wins over a record that says followed.
 */
export const isFollowed = (shop: Shop) => marks.of(shop.id)?.isOn ?? isTold(shop)

/** Sends for a shop's record, which does not know yet what is tapped while it is on its way. */
export async function askForShop<Found extends { list: ShopProfile }>(endpoint: Endpoint<Reply<Found>>, mch_id: string) {
  // Must be taken before the request goes out; taken after it, an old answer would pass for newer
  // than a tap.
  const asked = thisMoment()
  const reply = await getData(endpoint, 'GET', { mch_id })
  const shop = foundIn(reply)?.list
  if (shop) marks.learn(shop.id, { isOn: isTold(shop) }, asked)
  return reply
}

export const changFollow = oneAtATime(async (shop: Shop) => {
  if (!clickLogin()) return
  const isOn = !isFollowed(shop)
  const endpoint = isOn ? apiTable.shop.shop_follow : apiTable.shop.un_follow
  const reply = await answerToTap(getData(endpoint, 'POST', { mch_id: shop.id }))
  // Changed only after the server has agreed, so a refusal leaves every page as it was.
  if (reply?.code === 0) marks.change(shop.id, { isOn })
  else if (reply) void showToast({ title: reply.msg ?? '' })
})
