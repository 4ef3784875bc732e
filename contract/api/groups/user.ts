/*
 * Describes the calls around a user's account: addresses, invoices, favourites, membership,
 * vouchers, patients and browsing history. Most paths start with `user/`, but F-codes lie under
 * `fcode/`, patients under `patient/`, and browsing history and popular goods under `cart/`. The
 * function holds nothing between calls; it passes the paths to `api` and returns the results by
 * key.
 */
import type { AddressDetail, AddressRecord, SmartFillReply } from '../../records/address'
import type { ConsumerCard } from '../../records/checkout'
import type { TopicCard } from '../../records/decoratedBlocks'
import type { FavouriteGoods, FollowedShop, SeenGoods } from '../../records/favourites'
import type { FCodeRecord } from '../../records/fCode'
import type { Id } from '../../records/id'
import type { SavedTitle } from '../../records/invoice'
import type { MembershipOffer } from '../../records/membership'
import type { AllergyEntry, Patient } from '../../records/patient'
import type { PayData } from '../../records/payment'
import type { ChannelCard, RecommendedItem, UserCentre } from '../../records/userCentre'
import type { Recommendation } from '../../records/userInfo'
import type { Voucher } from '../../records/voucher'
import type { VideoPage } from '../../records/listedVideo'
import type { Bases } from '../endpoint'

/**
 * Some keys say little about their target: `information`, `addpharmacy`, `tacitly`, `compileinfo`
 * and `removetacit` list, save, set as default, read and delete patients, and `encoding` lists
 * F-codes. `exchange` redeems an F-code, whereas `exchange_consume_card` is a different call.
 * `collection_short_video` omits `cat_list` from `VideoPage`, so reading it there fails to
 * compile. `get_o2o_login_url` has `unknown` data and an optional `url`, which must be tested
 * before use. `browsing_history` and `user_channel` are bare arrays, without a `list` wrapper.
 */
export const user = ({ api }: Bases) => ({
  get_o2o_login_url: api<unknown, { url?: string }>('user/get-o2o-login-url'),
  login_status: api<{ code: string }>('user/login-status'),
  favorite_add: api('user/favorite-add'),
  favorite_remove: api('user/favorite-remove'),
  address_list: api<{ list: AddressRecord[] }>('user/address-list'),
  address_save: api('user/address-save'),
  address_delete: api('user/address-delete'),
  address_detail: api<AddressDetail>('user/address-detail'),
  address_set_default: api('user/address-set-default'),
  auto_address: api<SmartFillReply>('user/auto-address'),
  exchange_consume_card: api<ConsumerCard>('user/exchange-consume-card'),
  get_invoice_list: api<{ list: SavedTitle[] }>('user/get-invoice-list'),
  push_invoice: api<{ id: Id }>('user/push-invoice'),
  get_invoice: api<SavedTitle>('user/get-invoice'),
  favorite_list: api<{ list: FavouriteGoods[]; page_count: number }>('user/favorite-list'),
  topic_favorite_list: api<{ list: TopicCard[]; page_count: number }>('user/topic-favorite-list'),
  mch_follow_list: api<{ list: FollowedShop[]; page_count: number }>('user/mch-follow-list'),
  collection_short_video: api<Omit<VideoPage, 'cat_list'>>('user/collection-short-video'),
  member: api<MembershipOffer>('user/member'),
  submit_member: api<PayData, { order_id: Id; res?: string }>('user/submit-member'),
  topic_favorite: api('user/topic-favorite'),
  template_msg: api('user/template-msg'),
  web_login: api('user/web-login'),
  user_save: api('user/user-save'),
  card: api<{ list: Voucher[]; page_count: number }>('user/card'),
  card_qrcode: api<{ url: string }>('user/card-qrcode'),
  card_clerk: api('user/card-clerk'),
  set_recommend_state: api('user/set-recommend-state'),
  get_recommend_info: api<Recommendation>('user/get-recommend-info'),
  exchange: api('fcode/fcode/exchange'),
  goods_hot: api<{ list: RecommendedItem[]; row_count: number }>('cart/goods-hot'),
  user_index: api<UserCentre>('user/index'),
  information: api<{ list: Patient[] }>('patient/patient/list'),
  addpharmacy: api<Pick<Patient, 'sex' | 'age' | 'birth'>, { id?: number }>('patient/patient/save'),
  tacitly: api('patient/patient/set-default'),
  compileinfo: api<Patient>('patient/patient/detail'),
  drug_allergy: api<{ list: AllergyEntry[] }>('patient/allergy/list'),
  removetacit: api('patient/patient/del'),
  encoding: api<{ list: FCodeRecord[]; page_count: number }>('fcode/fcode/list'),
  browsing_history: api<SeenGoods[]>('cart/product-browse-records'),
  delete_history: api('cart/delete-record'),
  user_channel: api<ChannelCard[]>('user/my-channel'),
})
