/*
 * Offers small builders for the blocks of a decorated page and puts them together into the page
 * itself. Builders return drafts without a number; the order in which a page lists them decides
 * the rest, for decorate numbers them by place and collects the countdowns. Goods are looked up
 * for the viewer on each call, whereas banners and icons depend on nothing but their arguments.
 */
import type { BlockSettings, BlockType, GoodsSettings, KnownBlock, LinkedPicture, NavIcon } from '../../contract/records/decoratedBlocks'
import type { DecoratedPage } from '../../contract/records/decoratedPage'
import type { Id } from '../../contract/records/id'
import type { JumpLink } from '../../contract/records/jumpLink'
import { onSaleAmong } from '../catalogue/addedGoods'
import { catalogue } from '../catalogue/goods'
import { inBlock, type Viewer } from '../catalogue/listings'
import type { Tone } from '../pictures/colours'
import type { GlyphName } from '../pictures/glyphs'
import type { GoodsLook } from '../pictures/goods'
import { tileIcon } from '../pictures/icons'
import { banner, type Offer } from '../pictures/scenes'

/** A block whose number follows from its place, unless something else knows it by a name. */
export type Draft = { [Type in BlockType]: { type: Type; param: BlockSettings[Type]; type_id?: Id; invite_code_id?: number } }[BlockType]

/**
 * The parameters tie the settings to the block type; the cast is needed because TypeScript can't
 * match a generic pair to one member of the union.
 */
export const block = <Type extends BlockType>(type: Type, param: BlockSettings[Type]) => ({ type, param }) as Draft

export const opens = (url: string, page_name: string): JumpLink => ({ url, page_name, open_type: 'navigate' })

/** Lets the visitor choose one of them to talk to. */
export const pharmacists = { url: '1,2,3,4', open_type: 'doctor_modal' }

/** How the leading brand's article of this name looks. */
export function lookOf(name: string): GoodsLook {
  // Takes the first article of that name, so the order of the catalogue decides which brand is
  // pictured.
  const goods = catalogue.find(({ family }) => family.name === name)
  // Some callers run while their module loads, so a name that no longer matches the catalogue
  // stops the program at its start instead of leaving a picture blank.
  if (!goods) throw new Error(`The catalogue has no ${name}`)
  return goods.look
}

/**
 * The target stands twice, as url and as page_url. Whoever spreads another link over a slide must
 * keep both in step.
 */
export const slide = (offer: Offer, page_url: string, face_id: number) => ({
  ...opens(page_url, offer.title),
  pic_url: banner(offer, 1404, 600),
  page_url,
  face_id,
})

/** Pictures that turn, with the edges of their neighbours in sight. */
export const turning = (...banner_list: ReturnType<typeof slide>[]) =>
  block('banner', { style: 2, height: 258, fill: 1, interval: 10, banner_list })

export const icon = (name: string, glyph: GlyphName, tone: Tone, url: string): NavIcon => ({
  ...opens(url, name),
  name,
  pic_url: tileIcon(glyph, tone),
})

export const title = (text: string, subtitle = '', position: 'left' | 'center' = 'left') =>
  block('titleBlock', { title: text, subtitle, position, color: '#1f2d36', backgroundColor: '', interval: 8 })

export const gap = (height: number) => block('line', { height, backgroundColor: '' })

/** One of the places of a picture grid. */
export const cell = (
  [new_left, new_top, new_width, new_height]: [number, number, number, number],
  pictures: LinkedPicture[],
) => ({
  ...pictures[0],
  new_left,
  new_top,
  new_width,
  new_height,
  width: new_width,
  image_list: pictures,
})

/**
 * Settings of a plain goods block. They are spread before the caller's own, so a caller names only
 * what differs.
 */
const plainCards = {
  interval: 8,
  is_cat: 0,
  cat_position: 0,
  cat_style: 0,
  style: 0,
  per: 0,
  fill: 0,
  mark: 0,
  mark_url: '',
  name: 1,
  price: 1,
  all_sales: 1,
  buy: 1,
  buy_list: 1,
  buy_content: '',
}

/** Goods by their ids; what has been taken off sale is left out. */
export const goodsBlock = (
  viewer: Viewer,
  categories: { name: string; cat_name?: string; ids: number[] }[],
  settings: Pick<GoodsSettings, 'list_style'> & Partial<GoodsSettings>,
) =>
  block('goods', {
    ...plainCards,
    ...settings,
    list: categories.map(({ name, cat_name = name, ids }) => ({
      name,
      cat_name,
      goods_list: onSaleAmong(viewer.world, ids).map((goods) => inBlock(viewer, goods)),
    })),
  })

/**
 * Keys count from 0 while block numbers count from 1: a countdown in third place is filed under
 * time_2.
 */
const runningCountdowns = (template: KnownBlock[]) =>
  Object.fromEntries(template.flatMap((known, at) => (known.type === 'time' ? [[`time_${at}`, known]] : [])))

export function decorate(page_id: number, name: string, drafts: Draft[], backgroundColor = '#f4f7f6', titleFrontColor = '#1f2d36'): DecoratedPage {
  // The draft is spread last, so a type_id of its own replaces the number from its place. Adding a
  // block shifts the numbers of those after it, and withLift counts on this scheme: after an intro
  // of 3 the bar is 4 and the first chapter begins at 5.
  const template = drafts.map((draft, i): KnownBlock => ({ type_id: i + 1, ...draft }))
  // The page_view here only fills the field; pageFor replaces it with the reward for browsing.
  return {
    page_id,
    template,
    time_all: runningCountdowns(template),
    template_base_info: { title: name, backgroundSet: 2, backgroundColor, titleFrontColor },
    page_view: '[]',
  }
}
