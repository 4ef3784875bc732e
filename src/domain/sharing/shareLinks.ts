import { distributionFlags } from '@contract/wire/distribution'
import { buildLink } from '@/platform/pages'
import { settings } from '@/settings'

type Id = number | string

export interface SharedGoods {
  goods_id: Id
  mch_id?: Id
  /** How the sharer promotes: 0 not at all, 1 or 2. */
  promoter_type?: number
  /** Names him as promoter and opens nothing; everybody in the chat can read it. */
  distribution_token?: string
}

/** The web page that shows the same goods as the page of this route. */
export function goodsShareLink(route: string, { goods_id, mch_id = 0, promoter_type = 0, distribution_token }: SharedGoods) {
  const distribution_flag = distributionFlags[promoter_type]
  const promoter = distribution_flag && distribution_token ? { distribution_flag, distribution_token, mch_id } : {}
  return settings.web_url + buildLink(route, { id: goods_id, share_type: 1, ...promoter })
}

export const topicShareLink = (page_id: Id) =>
  settings.web_url + buildLink('pages/specialTopic/specialTopic', { page_id, share_type: 1 })
