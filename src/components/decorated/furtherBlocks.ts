/*
 * Maps block types to views whose code is fetched by a dynamic import when a block of that type is
 * first drawn, so a page loads code just for the blocks it contains. The types in blockTable's own
 * list are absent here, since viewOf looks there first. BlockViews makes every entry optional, so
 * the type check rejects a key that is no block type but stays silent about a type left out.
 */
import { defineAsyncComponent } from 'vue'
import type { BlockViews } from './blockTable'

/**
 * Shared by miaosha, pintuan and bargain: whichever comes first loads the code, and the others
 * find it ready.
 */
const PromotionBlock = defineAsyncComponent(() => import('./blocks/PromotionBlock.vue'))

export const furtherBlocks: BlockViews = {
  goods: defineAsyncComponent(() => import('./blocks/GoodsBlock.vue')),
  notice: defineAsyncComponent(() => import('./blocks/NoticeBlock.vue')),
  rubik: defineAsyncComponent(() => import('./blocks/RubikBlock.vue')),
  hotZone: defineAsyncComponent(() => import('./blocks/HotZoneBlock.vue')),
  titleBlock: defineAsyncComponent(() => import('./blocks/TitleBlock.vue')),
  link: defineAsyncComponent(() => import('./blocks/LinkBlock.vue')),
  topic: defineAsyncComponent(() => import('./blocks/TopicBlock.vue')),
  guessLike: defineAsyncComponent(() => import('./blocks/GuessLikeBlock.vue')),
  lift: defineAsyncComponent(() => import('./blocks/LiftBlock.vue')),
  modal: defineAsyncComponent(() => import('./blocks/PopupBlock.vue')),
  time: defineAsyncComponent(() => import('./blocks/CountdownBlock.vue')),
  nav_switch: defineAsyncComponent(() => import('./blocks/PageTabsBlock.vue')),
  sideslip: defineAsyncComponent(() => import('./blocks/SideslipBlock.vue')),
  marketing: defineAsyncComponent(() => import('./blocks/MarketingBlock.vue')),
  mch: defineAsyncComponent(() => import('./blocks/MerchantsBlock.vue')),
  coupon: defineAsyncComponent(() => import('./blocks/CouponBlock.vue')),
  medication: defineAsyncComponent(() => import('./blocks/MedicationBlock.vue')),
  shop: defineAsyncComponent(() => import('./blocks/StoresBlock.vue')),
  miaosha: PromotionBlock,
  pintuan: PromotionBlock,
  bargain: PromotionBlock,
  video: defineAsyncComponent(() => import('./blocks/VideoBlock.vue')),
  videoClass: defineAsyncComponent(() => import('./blocks/VideoClassBlock.vue')),
  inviteCode: defineAsyncComponent(() => import('./blocks/InviteCodeBlock.vue')),
}
