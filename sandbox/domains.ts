/*
 * Gathers the domains of the sandbox into one list, typed as Domain, so that whoever sets up the
 * server can go through them without knowing them singly. A domain brings its routes and, where it
 * has them, sockets, acts and desk addresses. Importing this list loads all the modules behind it,
 * including what they do on loading: drugGuide, for one, hangs its pictures then. Several exports
 * are named otherwise than their folders, such as wallets from funds, payouts from withdrawals and
 * collection from collectibles, so look for a domain by its import.
 */
import { addresses } from './addresses'
import { afterSale } from './afterSales'
import { anchors } from './anchors'
import { articles } from './articles'
import { binding } from './binding'
import { browsing } from './browsing'
import { cart } from './cart'
import { goodsCatalogue } from './catalogue'
import { channels } from './channels'
import { checkout } from './checkout'
import { collection } from './collectibles'
import { consultation } from './consultation'
import { coupons } from './coupons'
import { distributors } from './distributors'
import type { Domain } from './domain'
import { doctorQuestions } from './doctorQuestions'
import { drugGuide } from './drugGuide'
import { favourites } from './favourites'
import { fCodeDesk } from './fCodes'
import { wallets } from './funds'
import { festival } from './festival'
import { games } from './games'
import { garden } from './garden'
import { giftCards } from './giftCards'
import { health } from './health'
import { help } from './help'
import { interests } from './interests'
import { invitations } from './invitations'
import { invoices } from './invoices'
import { links } from './links'
import { login } from './login'
import { lottery } from './lottery'
import { mall } from './mall'
import { memberships } from './memberships'
import { merchants } from './merchants'
import { merchantTrade } from './merchants/trade'
import { messages } from './messages'
import { offers } from './offers'
import { orders } from './orders'
import { packetTeams } from './packetTeams'
import { patients } from './patients'
import { payments } from './payments'
import { pharmacistChat } from './pharmacistChat'
import { pharmacists } from './pharmacists'
import { platformTopics } from './platformTopics'
import { pointsMall } from './points'
import { profile } from './profile'
import { promoters } from './promoters'
import { bargaining } from './promotions/bargains'
import { groupBuying } from './promotions/groups'
import { flashSelling } from './promotions/flash'
import { promotionOrders } from './promotions/orders'
import { realName } from './realName'
import { recharge } from './recharge'
import { recommendedByTag } from './recommended'
import { redPackets } from './redPackets'
import { regions } from './regions'
import { reviews } from './reviews'
import { search } from './search'
import { selfTest } from './selfTest'
import { shop } from './shop'
import { shopDirectory } from './shops'
import { shortVideo } from './shortVideo'
import { sms } from './sms'
import { storefront } from './storefront'
import { topUps } from './topUps'
import { tracking } from './tracking'
import { uploads } from './uploads'
import { userCentre } from './userCentre'
import { videoClasses } from './videoClasses'
import { videoSearch } from './videoSearch'
import { storeVouchers } from './vouchers'
import { watches } from './watches'
import { wheel } from './wheel'
import { payouts } from './withdrawals'

/**
 * A domain takes part by standing in this array; importing it is not enough. Paths must be unique
 * across the domains whose routes are handed to Endpoints, since its constructor throws and names
 * the paths that occur twice. Its lookup goes by exact path in a map, so for plain requests the
 * place in this list gives no domain precedence. Some folders supply more than one entry:
 * merchants and merchantTrade share one, and bargaining, flashSelling, groupBuying and
 * promotionOrders come from promotions.
 */
export const domains: Domain[] = [
  addresses,
  afterSale,
  anchors,
  articles,
  bargaining,
  binding,
  browsing,
  cart,
  channels,
  checkout,
  collection,
  consultation,
  coupons,
  distributors,
  doctorQuestions,
  drugGuide,
  favourites,
  festival,
  fCodeDesk,
  flashSelling,
  games,
  garden,
  giftCards,
  goodsCatalogue,
  groupBuying,
  health,
  help,
  interests,
  invitations,
  invoices,
  links,
  login,
  lottery,
  mall,
  memberships,
  merchants,
  merchantTrade,
  messages,
  offers,
  orders,
  packetTeams,
  patients,
  payments,
  pharmacistChat,
  pharmacists,
  platformTopics,
  pointsMall,
  profile,
  promoters,
  promotionOrders,
  realName,
  recharge,
  recommendedByTag,
  redPackets,
  regions,
  reviews,
  search,
  selfTest,
  shop,
  shopDirectory,
  shortVideo,
  sms,
  storefront,
  topUps,
  tracking,
  storeVouchers,
  uploads,
  userCentre,
  videoClasses,
  videoSearch,
  payouts,
  wallets,
  watches,
  wheel,
]
