import type { BlockSettings, BlockType } from '@contract/records/decoratedBlocks'
import { defineAsyncComponent, type Component } from 'vue'
import BannerBlock from './blocks/BannerBlock.vue'
import LineBlock from './blocks/LineBlock.vue'
import NavBlock from './blocks/NavBlock.vue'
import SearchBlock from './blocks/SearchBlock.vue'

type ViewOf<Settings> = Component & (new (...props: never[]) => { $props: { param: Settings } })

const PromotionBlock = defineAsyncComponent(() => import('./blocks/PromotionBlock.vue'))

/** What draws a block of each type, from its `param`. Those usual on the first screen come with the page's own code. */
const views: { [Type in BlockType]?: ViewOf<BlockSettings[Type]> } = {
  search: SearchBlock,
  banner: BannerBlock,
  line: LineBlock,
  nav: NavBlock,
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

export const viewOf = (type: string): Component | undefined => views[type as BlockType]
