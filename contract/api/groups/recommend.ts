import type { Bases } from '../endpoint'

export const recommend = ({ client }: Bases) => ({
  tag_list: client('recommend/tag-list'),
  tag_goods: client('recommend/tag-goods'),
})
