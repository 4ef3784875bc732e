/*
 * Supplies the page of rewards with two lists: the user's own, in pages, and the prizes of the
 * stages, in one piece. The stage prizes load once with the page, by the id in its options, while
 * the user's own are renewed at every show. The helpers below shorten a reward's name and choose
 * the words for its button.
 */
import type { FarmReward, StagePrize } from '@contract/records/farm'
import { ref } from 'vue'
import { createPager } from '@/domain/lists/pager'
import { createLoader } from '@/domain/loading/loader'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { shortened } from '@/domain/works/workText'
import { onLoad, onShow, usePage } from '@/platform/pages'
import { isSet } from '@/utils/flags'
import { isGoods } from './garden'

const PAGE = 10
const LONGEST = 15

/** What the user has won in the garden, and what each stage gives. */
export function useFarmRewards() {
  const { options } = usePage()
  const current = ref<'mine' | 'stage'>('mine')
  const minePrizes = createPager({
    ask: (page) => getData(apiTable.plant.user_reward, 'GET', { current: page, pageSize: PAGE }),
    pageSize: PAGE,
  })
  const stagePrizes = createLoader({
    ask: () => getData(apiTable.plant.stage_reward, 'GET', { id: options.id }),
    read: ({ data }) => readPrizes(data?.data?.reward_data),
  })
  onLoad(() => void stagePrizes.load())
  // What the user has done with a reward meanwhile shows on his return.
  onShow(() => void minePrizes.renew())

  return { current, minePrizes, stagePrizes }
}

/**
 * The prizes come as JSON text. A missing or broken text makes `JSON.parse` throw, and that, like
 * JSON that is no array, ends as an empty list.
 */
function readPrizes(text: string): StagePrize[] {
  try {
    const prizes: unknown = JSON.parse(text)
    return Array.isArray(prizes) ? prizes : []
  } catch {
    return []
  }
}

export const shortName = ({ goods_name }: Pick<FarmReward, 'goods_name'>) =>
  shortened(goods_name, LONGEST)

/**
 * Types 1 and 2 are no goods and return before `is_exchange` is looked at; a type 3 depends on it.
 */
export function prizesType(reward: Pick<FarmReward, 'type' | 'is_exchange'>) {
  if (!isGoods(reward)) return '去使用'
  return isSet(reward.is_exchange) ? '去查看' : '去兑换'
}
