/*
 * Names the calls for recommendation tags and their goods; the goods reply is bounded by
 * `last_page`, not `page_count`.
 */
import type { TaggedGoods } from '../../records/goodsLists'
import type { Bases } from '../endpoint'

export const recommend = ({ client }: Bases) => ({
  tag_list: client<{ list: { tag_id: number; tag_name: string }[] }>('recommend/tag-list'),
  tag_goods: client<{ data: TaggedGoods[]; last_page: number }>('recommend/tag-goods'),
})
