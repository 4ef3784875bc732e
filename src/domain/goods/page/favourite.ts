/*
 * Holds whether a goods is among the user's favourites and toggles that on the server.
 */
import { ref } from 'vue'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { clickLogin } from '@/domain/session/loginGuard'
import { showToast } from '@/platform/toast'

export function createFavourite(goods_id: number | string) {
  const is_favorite = ref(false)

  async function favoriteCilck() {
    if (!clickLogin()) return
    // Fixed before the request, so that endpoint, message and new state agree even if the flag
    // changes meanwhile.
    const wanted = !is_favorite.value
    const { favorite_add, favorite_remove } = apiTable.user
    const request = getData_silent(wanted ? favorite_add : favorite_remove, 'POST', { goods_id })
    const reply = await answerToTap(request)
    // The flag only turns after success, so a failed request needs no rollback.
    if (reply?.code !== 0) return
    void showToast({ title: wanted ? '收藏成功' : '取消收藏成功' })
    is_favorite.value = wanted
  }

  return { is_favorite, favoriteCilck }
}
