import type { Act } from './levers'
import type { Route } from './serve'
import { login } from './login'
import { sms } from './sms'
import { uploads } from './uploads'

export interface Domain {
  routes: Route[]
  /** What the shop's operators can do, for the desk panel and for tests. */
  acts?: Act[]
}

export const domains: Domain[] = [
  login,
  sms,
  uploads,
]
