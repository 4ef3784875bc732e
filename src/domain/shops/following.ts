import type { ShopProfile } from '@contract/records/shopFront'
import { reactive } from 'vue'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { clickLogin } from '@/domain/session/loginGuard'
import { showToast } from '@/platform/toast'
import { loginStore } from '@/store/login'
import { oneAtATime } from '@/utils/oneAtATime'

type Shop = Pick<ShopProfile, 'id' | 'is_follow'>

/** What the newest record or tap says, for all pages that show the shop. */
const known = reactive(new Map<string, boolean>())

const keyOf = ({ id }: Shop) => `${loginStore.userId} ${id}`

const isTold = ({ is_follow }: Shop) => Number(is_follow) !== 0

export const isFollowed = (shop: Shop) => known.get(keyOf(shop)) ?? isTold(shop)

/** A record that has just come knows best. */
export const rememberFollow = (shop: Shop) => void known.set(keyOf(shop), isTold(shop))

export const changFollow = oneAtATime(async (shop: Shop) => {
  if (!clickLogin()) return
  const follows = !isFollowed(shop)
  const endpoint = follows ? apiTable.shop.shop_follow : apiTable.shop.un_follow
  const reply = await answerToTap(getData(endpoint, 'POST', { mch_id: shop.id }))
  if (reply?.code === 0) known.set(keyOf(shop), follows)
  else if (reply) void showToast({ title: reply.msg ?? '' })
})
