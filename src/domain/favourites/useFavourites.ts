/*
 * Keeps one list for each kind of mark, with shops split into two, and shows the one that the tabs
 * select. The tab state picks the list through a computed value, and a change of that list or a
 * show of the page renews it. Lists that are not shown are left alone until their tab is chosen.
 */
import { computed, reactive, watch } from 'vue'
import type { FollowedShop } from '@contract/records/favourites'
import { usePagedList } from '@/domain/lists/usePagedList'
import { markTopic } from '@/domain/platformTopics/favouriteTopics'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { usePageTracking } from '@/domain/tracking/usePageTracking'
import { collectClass } from '@/domain/videoClasses/collectClass'
import { onShow, usePage } from '@/platform/pages'
import { createFavouriteList } from './favouriteList'

/** The server's numbers of what can be marked. */
export enum FavouriteKind {
  Goods = 1,
  Articles = 2,
  Films = 3,
  Shops = 4,
  Classes = 5,
}

/** Partner shops, and the brand's own stores. */
export enum ShopKind {
  Online = 1,
  Offline = 2,
}

const { Goods, Articles, Films, Shops, Classes } = FavouriteKind
const { Online, Offline } = ShopKind

/**
 * Both kinds of shop use the same two endpoints; only the `type` sent with the list differs.
 */
const shopsOf = (type: ShopKind) =>
  createFavouriteList({
    ask: (page) => getData(apiTable.user.mch_follow_list, 'GET', { page, type }),
    cancel: ({ id }: FollowedShop) => getData(apiTable.shop.un_follow, 'POST', { mch_id: id }),
  })

/** Everything that the user has marked, by its kind. */
export function useFavourites() {
  const { options } = usePage()
  usePageTracking({ scene: '收藏' })
  // The user's tab leads here with 1 for its shops, the list of shops' films with 3 for those.
  const first = { 1: Shops, 3: Films }[options.type ?? ''] ?? Goods
  // A link with type 3 opens on films; a missing or unknown type opens on goods. Shops begin with
  // the online ones, whatever the link says.
  const state = reactive({ classify_tab: first as FavouriteKind, store_tab: Online })

  const lists = {
    goods: createFavouriteList({
      ask: (page) => getData(apiTable.user.favorite_list, 'GET', { page }),
      // The removal goes by `goods_id`, whereas the pager tells rows apart by their `id`.
      cancel: ({ goods_id }) => getData(apiTable.user.favorite_remove, 'POST', { goods_id }),
    }),
    articles: createFavouriteList({
      ask: (page) => getData(apiTable.user.topic_favorite_list, 'GET', { page }),
      cancel: ({ id }) => markTopic(id, false),
    }),
    films: createFavouriteList({
      ask: (page) => getData(apiTable.user.collection_short_video, 'GET', { page }),
      cancel: ({ id }) => getData(apiTable.video.cancel_collection, 'POST', { id }),
    }),
    classes: createFavouriteList({
      ask: (page) => getData(apiTable.video_class.video_collection_list, 'GET', { page }),
      cancel: ({ id }) => collectClass(id, false),
    }),
    online: shopsOf(Online),
    offline: shopsOf(Offline),
  }

  // `store_tab` matters only while shops are selected. Changing it under another tab yields the
  // same list object, so the watch below does not fire.
  const shown = computed(() => {
    const { goods, articles, films, classes, online, offline } = lists
    const shops = state.store_tab === Online ? online : offline
    return { [Goods]: goods, [Articles]: articles, [Films]: films, [Classes]: classes, [Shops]: shops }[state.classify_tab]
  })

  const look = () => shown.value.look()
  // Not immediate: the first request comes from `onShow`, and an immediate watch would add another
  // beside it.
  watch(shown, look)
  onShow(look)
  // Passed as a getter, so that paging follows the selected list instead of staying with the first
  // one.
  usePagedList(() => shown.value.pager)

  return { state, lists }
}
