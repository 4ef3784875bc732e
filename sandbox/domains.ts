import type { Hono } from 'hono'
import { articles } from './articles'
import { cart } from './cart'
import { coupons } from './coupons'
import type { Act } from './levers'
import { links } from './links'
import { login } from './login'
import { pharmacists } from './pharmacists'
import { regions } from './regions'
import type { Route } from './serve'
import { shop } from './shop'
import { sms } from './sms'
import { storefront } from './storefront'
import { tracking } from './tracking'
import { uploads } from './uploads'
import type { World } from './world'

export interface Domain {
  routes: Route[]
  /** What the shop's operators can do, for the desk panel and for tests. */
  acts?: Act[]
  /** Adds addresses under `/sandbox/` for what is not the app's business. */
  desk?: (app: Hono, world: World) => void
}

export const domains: Domain[] = [
  articles,
  cart,
  coupons,
  links,
  login,
  pharmacists,
  regions,
  shop,
  sms,
  storefront,
  tracking,
  uploads,
]
