/*
 * Names the real-name addresses, whose path repeats its first part; `add` answers with a bare Id,
 * antiepidemic_user_add with a RealNameReply.
 */
import type { Id } from '../../records/id'
import type { RealNameChoices, RealNameReply } from '../../records/realNamePerson'
import type { Bases } from '../endpoint'

export const antiepidemic = ({ api }: Bases) => ({
  antiepidemic_user_list: api<RealNameChoices>('antiepidemic/antiepidemic/antiepidemic-user-list'),
  add: api<Id>('antiepidemic/antiepidemic/add'),
  antiepidemic_user_add: api<RealNameReply>('antiepidemic/antiepidemic/antiepidemic-user-add'),
})
