import type { Bases } from '../endpoint'

export const interest = ({ api }: Bases) => ({
  jump_hobby: api('hobby/hobby/jump-hobby'),
  hobby_list: api('hobby/hobby/list'),
  hobby_add: api('hobby/hobby/add'),
})
