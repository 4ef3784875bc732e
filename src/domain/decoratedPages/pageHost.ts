import type { BlockSettings, BlockType } from '@contract/records/decoratedBlocks'
import type { OfferedCoupon } from '@contract/records/offeredCoupon'
import { shallowReactive } from 'vue'
import { createPharmacistCards } from '@/domain/pharmacists/pharmacistCards'
import { isSet } from '@/utils/flags'
import { createLikes } from './likes'
import type { PlacedBlock, ReceivedPage } from './receivedPage'

/** What distinguishes one decorated page from another. */
export interface PageDifferences {
  /** How the server is asked for the page. */
  page_id: number
  /** Pictures keep a distance from the screen's edges and have round corners. */
  isindex: boolean
}

/** Everything that the blocks of one decorated page share. */
export function createPageHost({ page_id, isindex }: PageDifferences) {
  const likes = createLikes(page_id)
  const takenCoupons = shallowReactive(new Set<string>())

  const host = shallowReactive({
    isindex,
    likes,
    /** The number that the server gives the page. */
    templateId: page_id,
    template: [] as PlacedBlock[],
    time_all: {} as ReceivedPage['time_all'],
    template_base_info: {} as Partial<ReceivedPage['template_base_info']>,
    isShowFloatBall: true,
    /** The tab whose further page stands below the strip of tabs. */
    navCurrent: 0,
    /** Position of the video that plays. */
    playing: undefined as number | undefined,
    pharmacists: createPharmacistCards(),

    draw({ page_id, template, time_all, template_base_info }: ReceivedPage) {
      Object.assign(host, { templateId: page_id, template, time_all, template_base_info, playing: undefined })
      takenCoupons.clear()
      const liked = host.settingsOf('guessLike')
      if (liked) void likes.begin(liked)
    },

    /** The page's own; undefined where it has none. */
    get background() {
      const { backgroundSet, backgroundColor } = host.template_base_info
      return Number(backgroundSet) === 2 ? backgroundColor || 'var(--base-background)' : undefined
    },

    /** Settings of the page's first block of this type. */
    settingsOf: <Type extends BlockType>(type: Type) =>
      host.template.find((block) => block.type === type)?.param as BlockSettings[Type] | undefined,

    /** The same coupon may stand in several blocks. */
    receiveCoupon: (id: number | string) => void takenCoupons.add(String(id)),
    isTaken: ({ id, is_receive }: Pick<OfferedCoupon, 'id' | 'is_receive'>) =>
      isSet(is_receive) || takenCoupons.has(String(id)),

    playSuccess: (position: number) => void (host.playing = position),
    stopVideo: () => void (host.playing = undefined),

    /** Until the user refreshes the page. */
    closeFloatBall: () => void (host.isShowFloatBall = false),
  })
  return host
}

export type PageHost = ReturnType<typeof createPageHost>
