import type { BlockSettings, BlockType } from '@contract/records/decoratedBlocks'
import type { OfferedCoupon } from '@contract/records/offeredCoupon'
import { shallowReactive } from 'vue'
import { onOtherViewer } from '@/domain/loading/onOtherViewer'
import { createPharmacistCards } from '@/domain/pharmacists/pharmacistCards'
import { contentOf } from './countdowns'
import { createLikes } from './likes'
import { fetchPage, type PlacedBlock, type ReceivedPage } from './receivedPage'

/** What distinguishes one decorated page from another. */
interface PageDifferences {
  /** How the server is asked for the page. */
  page_id: number
  /** Pictures keep a distance from the screen's edges and have round corners. */
  isindex: boolean
  /** Of the page in whose tabs this one stands. */
  whole?: WholePage
  /** Links to pharmacists do nothing where there are none. */
  hasPharmacists?: boolean
  /** Where the server keeps the page elsewhere than the platform's own ones. */
  fetchAgain?: () => Promise<ReceivedPage | undefined>
}

type WholePage = ReturnType<typeof createWhole>

/** What a page has but once, whatever further pages stand in its tabs. */
const createWhole = (page_id: number) =>
  shallowReactive({
    page_id,
    takenCoupons: shallowReactive(new Set<string>()),
    pharmacists: createPharmacistCards(),
    playing: undefined as { host: symbol; position: number } | undefined,
  })

/** Everything that the blocks of one decorated page share. */
export function createPageHost({ page_id, isindex, whole: given, hasPharmacists = true, fetchAgain }: PageDifferences) {
  const own = Symbol()
  const whole = given ?? createWhole(page_id)
  const likes = createLikes(whole.page_id)
  onOtherViewer(() => whole.takenCoupons.clear())

  const host = shallowReactive({
    isindex,
    whole,
    isWhole: !given,
    likes,
    /** The number that the server gives the page. */
    templateId: page_id,
    template: [] as PlacedBlock[],
    time_all: {} as ReceivedPage['time_all'],
    receivedAt: 0,
    template_base_info: {} as Partial<ReceivedPage['template_base_info']>,
    isShowFloatBall: true,
    /** The tab whose further page stands below the strip of tabs. */
    navCurrent: 0,
    /** Taps on that strip. The chosen tab, tapped again, leads back to its beginning. */
    navTaps: 0,
    /** The pop-up that the page may open with. */
    showModal: false,
    /** Drawn sections by their `type_id`. */
    sections: shallowReactive(new Map<string, HTMLElement>()),
    /** Somebody wants to go further than the page has been drawn. */
    isDrawnWhole: false,
    pharmacists: whole.pharmacists,
    hasPharmacists,

    /** For a look at what has become of it; draws nothing. */
    fetchAgain: fetchAgain ?? ((): Promise<ReceivedPage | undefined> => fetchPage(host.templateId)),

    draw({ page_id, template, time_all, receivedAt, template_base_info }: ReceivedPage) {
      Object.assign(host, { templateId: page_id, template, time_all, receivedAt, template_base_info })
      if (host.playing !== undefined) host.stopVideo()
      if (host.isWhole) whole.takenCoupons.clear()
      const liked = host.settingsOf('guessLike')
      if (liked) void likes.begin(liked)
    },

    /** A countdown has run out by the phone's clock, which may have been changed: what is over, the server knows. */
    followTimes: () => (followingTimes ??= followTimes().finally(() => (followingTimes = undefined))),

    /** The page's own; undefined where it has none. */
    get background() {
      const { backgroundSet, backgroundColor } = host.template_base_info
      return Number(backgroundSet) === 2 ? backgroundColor || 'var(--base-background)' : undefined
    },

    /** Settings of the page's first block of this type. */
    settingsOf: <Type extends BlockType>(type: Type) =>
      host.template.find((block) => block.type === type)?.param as BlockSettings[Type] | undefined,

    /** The same coupon may stand in several blocks. */
    receiveCoupon: (id: number | string) => void whole.takenCoupons.add(String(id)),
    isTaken: ({ id, is_receive }: Pick<OfferedCoupon, 'id' | 'is_receive'>) =>
      !!Number(is_receive) || whole.takenCoupons.has(String(id)),

    /** Position of the video that plays. */
    get playing() {
      return whole.playing?.host === own ? whole.playing.position : undefined
    },
    playSuccess: (position: number) => void (whole.playing = { host: own, position }),
    stopVideo: () => void (whole.playing = undefined),

    /** Until the user refreshes the page. */
    closeFloatBall: () => void (host.isShowFloatBall = false),
  })

  let followingTimes: Promise<void> | undefined
  async function followTimes() {
    const page = await host.fetchAgain()
    if (page && blocksOf(page) !== blocksOf(host)) host.draw(page)
  }

  return host
}

/** A pop-up may have been seen and left out meanwhile. */
const blocksOf = ({ template, time_all, receivedAt }: Pick<ReceivedPage, 'template' | 'time_all' | 'receivedAt'>) =>
  contentOf({ template: template.filter(({ type }) => type !== 'modal'), time_all, receivedAt })

export type PageHost = ReturnType<typeof createPageHost>
