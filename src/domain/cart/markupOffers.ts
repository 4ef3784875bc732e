import type { Id } from '@contract/records/id'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'

interface MarkupChoice {
  /** The offers as the server sent them. */
  active_list: object[]
  mch_id: Id
}

export const markupText = (choices: MarkupChoice[]) => JSON.stringify(choices)

/** Takes goods at their lower price along with a shop's cart lines. */
export const addMarkup = (active_list: object[], mch_id: Id) =>
  getData(apiTable.default.addprefec, 'POST', { active_list: markupText([{ active_list, mch_id }]) })

/** `card_id` is the offer's own record in the cart. */
export const removeMarkup = (card_id: Id, mch_id: Id) =>
  getData(apiTable.default.delraise, 'POST', { active_list: JSON.stringify([card_id]), mch_id })
