/*
 * Sets up the paged list of recommended goods and works, with a test that tells the two apart and
 * a key for each item.
 */
import type { RecommendedItem, RecommendedWork } from '@contract/records/userCentre'
import { createPager } from '@/domain/lists/pager'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { askForWorks } from '@/domain/works/askForWorks'

const limit = 20

export const isWork = (item: RecommendedItem): item is RecommendedWork => Number(item.type) === 2

/**
 * The type belongs to the key: type 1 with id 7 gives '1 7', type 2 gives '2 7'.
 */
export const recommendedKey = ({ type, id }: RecommendedItem) => `${type} ${id}`

/** Goods and works that others look at. */
export const createRecommended = () =>
  createPager({
    ask: (page) =>
      askForWorks(
        () => getData(apiTable.user.goods_hot, 'GET', { page, limit }),
        ({ list }) => list.filter(isWork),
      ),
    pageSize: limit,
    keyOf: recommendedKey,
  })
