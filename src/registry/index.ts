import type { PageEntry } from '@/platform/pages'
import { corePages } from './pages/core'
import { accountPages } from './pages/account'
import { storefrontPages } from './pages/storefront'
import { catalogPages } from './pages/catalog'
import { ordersPages } from './pages/orders'
import { userCentrePages } from './pages/userCentre'
import { healthContentPages } from './pages/healthContent'
import { shortVideoPages } from './pages/shortVideo'
import { consultationPages } from './pages/consultation'
import { watchPages } from './pages/watch'
import { promotionsPages } from './pages/promotions'
import { pointsPages } from './pages/points'
import { activitiesPages } from './pages/activities'
import { merchantsPages } from './pages/merchants'

/** Every page of the app. The first one opens at launch; a page's file stands at its path under `src/`. */
export const pageRegistry: PageEntry[] = [
  ...corePages,
  ...accountPages,
  ...storefrontPages,
  ...catalogPages,
  ...ordersPages,
  ...userCentrePages,
  ...healthContentPages,
  ...shortVideoPages,
  ...consultationPages,
  ...watchPages,
  ...promotionsPages,
  ...pointsPages,
  ...activitiesPages,
  ...merchantsPages,
]
