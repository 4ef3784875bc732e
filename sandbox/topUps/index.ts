import type { Domain } from '../domain'
import { phones } from './phones'
import { memberships } from './rights'
import { operatorActs } from './rules'

/** Money for phones, and memberships elsewhere. */
export const topUps: Domain = {
  routes: [...phones, ...memberships],
  acts: operatorActs,
}
