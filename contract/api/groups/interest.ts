/*
 * Names the hobby calls: skipping, listing and adding, with only the list's reply typed.
 */
import type { Hobby } from '../../records/hobby'
import type { Bases } from '../endpoint'

export const interest = ({ api }: Bases) => ({
  jump_hobby: api('hobby/hobby/jump-hobby'),
  hobby_list: api<{ list: Hobby[] }>('hobby/hobby/list'),
  hobby_add: api('hobby/hobby/add'),
})
