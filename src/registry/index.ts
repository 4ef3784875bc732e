import type { PageEntry } from '@/platform/pages'
import { firstPages } from './firstPages.ts'
import { corePages } from './pages/core.ts'
import { accountPages } from './pages/account.ts'
import { storefrontPages } from './pages/storefront.ts'
import { catalogPages } from './pages/catalog.ts'
import { ordersPages } from './pages/orders.ts'
import { userCentrePages } from './pages/userCentre.ts'
import { healthContentPages } from './pages/healthContent.ts'
import { shortVideoPages } from './pages/shortVideo.ts'
import { consultationPages } from './pages/consultation.ts'
import { watchPages } from './pages/watch.ts'
import { promotionsPages } from './pages/promotions.ts'
import { pointsPages } from './pages/points.ts'
import { activitiesPages } from './pages/activities.ts'
import { merchantsPages } from './pages/merchants.ts'

/** Every page of the app; a page's file stands at its path under `src/`. */
export const pageRegistry: PageEntry[] = [
  ...firstPages,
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
