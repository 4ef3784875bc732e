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

/** What a user has changed since the shop's record came, for all pages that show the shop. */
const changed = reactive(new Map<string, boolean>())

const keyOf = ({ id }: Shop) => `${loginStore.userId} ${id}`

export const isFollowed = (shop: Shop) => changed.get(keyOf(shop)) ?? Number(shop.is_follow) !== 0

/** A record that has just come knows best. */
export const rememberFollow = (shop: Shop) => void changed.delete(keyOf(shop))

export const changFollow = oneAtATime(async (shop: Shop) => {
  if (!clickLogin()) return
  const follows = !isFollowed(shop)
  const endpoint = follows ? apiTable.shop.shop_follow : apiTable.shop.un_follow
  const reply = await answerToTap(getData(endpoint, 'POST', { mch_id: shop.id }))
  if (reply?.code === 0) changed.set(keyOf(shop), follows)
  else if (reply) void showToast({ title: reply.msg ?? '' })
})
