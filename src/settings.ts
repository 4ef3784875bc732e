import { own } from './environment'

const here = window.location.origin

/** Every setting of a deployment but the server's address. */
export const settings = {
  /** Where the pharmacist chat connects. */
  socketUrl: own('SOCKET_URL', `${here.replace(/^http/, 'ws')}/wss`),
  /** The companion mobile web site; a page path with its options may follow directly. */
  web_url: own('WEB_URL', `${here}/site/#/`),
  /** Part of every link in a shared text about a work; without it no copied text is looked at. */
  sharedLinkWord: own('SHARED_LINK_WORD', window.location.hostname),
  program_name: own('PROGRAM_NAME', '霁禾'),

  AppleId: own('APPLE_ID', '1600000000'),
  /** The account that reviews the app; it opens no inquiry. Without one the setting stays empty. */
  reviewAccountPhone: own('REVIEW_ACCOUNT_PHONE', ''),
  ServiceTelephone: own('SERVICE_TELEPHONE', '13800138000'),
  ServiceEmail: own('SERVICE_EMAIL', 'service@jihe.example'),
  IcpRecordNumber: own('ICP_RECORD_NUMBER', '京ICP备00000000号'),
  creditRepairUrl: own('CREDIT_REPAIR_URL', `${here}/site/#/credit-repair`),
  /** For shared pages that have no picture of their own. */
  sharePicture: own('SHARE_PICTURE', `${here}/pictures/share/default.svg`),
  /** Above the choice about personal recommendations. */
  recommendPicture: own('RECOMMEND_PICTURE', `${here}/pictures/recommendation/heading.svg`),
  /** Of whoever answers questions about goods. */
  doctorPicture: own('DOCTOR_PICTURE', `${here}/pictures/avatar/doctor-chen.svg`),
  /** Of users without a picture of their own. */
  userPicture: own('USER_PICTURE', `${here}/pictures/avatar/user.svg`),
  /** Behind invitations into a chat group; its left sixth tells what it is about. */
  groupPicture: own('GROUP_PICTURE', `${here}/pictures/art/chat-group.svg`),
  /** Invites whoever has earned a turn of the prize wheel by paying. */
  wheelChancePicture: own('WHEEL_CHANCE_PICTURE', `${here}/pictures/art/wheel-chance.svg`),
  /** Heads the pages of bargains. */
  bargainBanner: own('BARGAIN_BANNER', `${here}/pictures/art/bargains.svg`),
  /** Above what somebody has just cut off a price. */
  bargainCutPicture: own('BARGAIN_CUT_PICTURE', `${here}/pictures/art/bargain-cut.svg`),
  /** Of the page that wins promoters: the names of the pictures follow. */
  recruitmentPictures: own('RECRUITMENT_PICTURES', `${here}/pictures/recruitment/`),
  /** Leads from the order list to the prize wheel. */
  wheelEntryPicture: own('WHEEL_ENTRY_PICTURE', `${here}/pictures/tile/wheel-coral.svg`),
  /** Heard when money has arrived. */
  receivedSound: own('RECEIVED_SOUND', `${here}/audio/received.mp3`),
  /** Behind coupons in a row, where the shop has no picture of its own. */
  couponPicture: own('COUPON_PICTURE', `${here}/pictures/art/coupon-tile.svg`),
  /** Of the campaign's page: the names of the pictures follow. */
  campaignPictures: own('CAMPAIGN_PICTURES', `${here}/pictures/campaign/`),
  /** Around sets of medicines: the names of the pictures follow, one a part and theme. */
  setPictures: own('SET_PICTURES', `${here}/pictures/set/`),
  /** Of the guide to medicines: the names of the pictures follow. */
  drugPictures: own('DRUG_PICTURES', `${here}/pictures/drugs/`),
  /** Under the list of all topics. */
  topicsPicture: own('TOPICS_PICTURE', `${here}/pictures/art/topics-foot.svg`),
  /** Invites the user to add a pharmacist in WeChat. */
  pharmacistInvitation: own('PHARMACIST_INVITATION', `${here}/pictures/art/pharmacist-invitation.svg`),
  /** Leads to the doctors: the names of the pictures follow, one a kind of inquiry. */
  consultationPictures: own('CONSULTATION_PICTURES', `${here}/pictures/consultation/`),
  /** For a cart without goods. */
  emptyCartPicture: own('EMPTY_CART_PICTURE', `${here}/pictures/art/empty-cart.svg`),
  /** The WeChat account that answers questions about the festival's prize draw. */
  festivalContact: own('FESTIVAL_CONTACT', 'jihe2026'),
  pushPrivacyUrl: own('PUSH_PRIVACY_URL', `${here}/site/#/push-privacy`),

  customerServiceAppKey: own('CUSTOMER_SERVICE_APP_KEY', '7d41c9b58f03e2a6d7b1c4f9e8a05b3c'),
  customerServiceAvatar: own('CUSTOMER_SERVICE_AVATAR', `${here}/pictures/avatar/service.svg`),
  /** Leads to the customer service in WeChat. */
  customerServiceQrCode: own('CUSTOMER_SERVICE_QR_CODE', `${here}/pictures/qr/service.svg`),
  /** The customer-service group that answers questions about goods. */
  customerServiceGoodsGroup: Number(own('CUSTOMER_SERVICE_GOODS_GROUP', '1')),

  geocoderUrl: own('GEOCODER_URL', `${here}/`),
  geocoderKey: own('GEOCODER_KEY', '5f0a7d2c9e6b18f4a3d07c5e2b96f81d'),
  landmarkUrl: own('LANDMARK_URL', `${here}/`),
  jsonpMapKey: own('JSONP_MAP_KEY', 'Q4TBZ-7MJXE-WK2PD-5RNHC-LY8GV-F3SUA'),
  mapKey: own('MAP_KEY', 'W8KDM-PQ2RT-ZX7HE-GN4VB-CY9JA-MU3SK'),
  mapSignatureKey: own('MAP_SIGNATURE_KEY', 'Rw7TzpLe2NqXa9VbGh4JmYc8DsKf3Ut'),
  /** Shared with the server; signs requests for SMS codes. */
  smsKey: own('SMS_KEY', 'sandbox'),
}
