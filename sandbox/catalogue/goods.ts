import type { AttrGroup, ChosenAttr } from '../../contract/records/goods'
import { chance } from '../pictures/chance'
import type { Tone } from '../pictures/colours'
import { goodsPicture, goodsPictures, type GoodsLook } from '../pictures/goods'
import { brandFacts, type BrandName } from './brands'
import { families } from './families'
import { groupIds, isReserved, type Family, type GroupName } from './family'
import { traits, type Traits } from './traits'

/** One sellable combination. Amounts are in fen, as everywhere behind the counter. */
export interface Variant {
  attrs: ChosenAttr[]
  price: number
  picture: string
  /** What the shelves hold when a world begins. */
  stock: number
}

export interface Goods extends Traits {
  id: number
  title: string
  family: Family
  brand: BrandName
  /** The partner shop that sells it; 0 = the platform. */
  shop: number
  look: GoodsLook
  pictures: string[]
  groups: AttrGroup[]
  variants: Variant[]
  sales: number
  /** Its place in lists that nobody has sorted, and among the newest; higher comes first. */
  appeal: number
  novelty: number
}

const colours: Record<string, Tone> = {
  石墨灰: 'slate',
  雾蓝: 'sea',
  珊瑚橙: 'coral',
  薄荷绿: 'leaf',
  樱粉: 'rose',
}

/** A price as shops write it: to ten fen below 100 yuan, to whole yuan above. */
const tidy = (yuan: number) => (yuan < 100 ? Math.round(yuan * 10) * 10 : Math.round(yuan) * 100)

function groupsOf({ sizes, choices }: Family): AttrGroup[] {
  const named = Object.entries({ 规格: Object.keys(sizes), ...choices }) as [GroupName, string[]][]
  return named.map(([attr_group_name, names]) => {
    const attr_group_id = groupIds[attr_group_name]
    return {
      attr_group_id,
      attr_group_name,
      attr_list: names.map((attr_name, i) => ({ attr_id: attr_group_id * 100 + i + 1, attr_name })),
    }
  })
}

const combinationsOf = (groups: AttrGroup[]): ChosenAttr[][] =>
  groups.reduce<ChosenAttr[][]>(
    (begun, { attr_group_id, attr_list }) =>
      begun.flatMap((chosen) => attr_list.map((value) => [...chosen, { attr_group_id, ...value }])),
    [[]],
  )

function describe({ name, words, drug }: Family, brand: BrandName) {
  const news = words.filter((word) => !name.includes(word)).slice(0, 3)
  return `${drug?.mark === 'rx' ? '【处方药】' : ''}${brand} ${name} ${news.join(' ')}`
}

/** Without a shop, whoever represents the brand sells it. */
export function stockGoods(family: Family, brand: BrandName, id: number, shop = brandFacts(brand).shop ?? 0): Goods {
  const { level, tone } = brandFacts(brand)
  const leads = family.brands[0] === brand
  const [shape, ownTone, contents] = family.look
  const look: GoodsLook = {
    shape,
    tone: leads ? ownTone : tone,
    contents,
    name: family.name,
    brand,
    size: family.service ? undefined : Object.keys(family.sizes)[0],
    claim: family.claim,
    mark: family.drug?.mark,
  }
  const pictures = goodsPictures(look, family.points)
  const groups = groupsOf(family)
  const luck = chance(`goods ${id}`)
  const fame = luck.number(0.2, 1) * (leads ? 1 : 0.45)
  return {
    id,
    title: describe(family, brand),
    family,
    brand,
    shop,
    look,
    pictures,
    groups,
    variants: combinationsOf(groups).map((attrs) => {
      const names = attrs.map(({ attr_name }) => attr_name)
      const colour = names.map((name) => colours[name]).find(Boolean)
      return {
        attrs,
        price: tidy(family.sizes[names[0]] * (leads ? 1 : level / brandFacts(family.brands[0]).level)),
        picture: colour ? goodsPicture({ ...look, tone: colour }) : pictures[0],
        stock: family.soldOut?.includes(names.join(' ')) ? 0 : Math.round(luck.number(18, 460)),
      }
    }),
    sales: Math.round(fame ** 3 * 26_000) + 12,
    appeal: fame * luck.number(0.5, 1),
    novelty: luck.number(0, 1),
    confine: isReserved(family) ? 1 : undefined,
    ...traits[id],
  }
}

/** Ids follow the first level of the category and the place in its list, so that new families go to a list's end. */
export const catalogue: Goods[] = Object.entries(families).flatMap(([first, list]) =>
  list
    .flatMap((family) => family.brands.map((brand) => ({ family, brand })))
    .map(({ family, brand }, i) => stockGoods(family, brand, Number(first) * 1000 + i + 1)),
)

/** Whatever lists, searches and advice may show. */
export const assortment = catalogue.filter(({ family }) => !isReserved(family))

const byId = new Map(catalogue.map((goods) => [goods.id, goods]))

/** Of the goods that every world begins with. */
export const findGoods = (id: number) => byId.get(id)

/** The family's article of the leading brand. */
export const leaderOf = (family: Family) => catalogue.find((goods) => goods.family === family)!

/** The variant with exactly these values, in whatever order they come. */
export const findVariant = (goods: Goods, attrIds: number[]) =>
  goods.variants.find(({ attrs }) => attrs.length === attrIds.length && attrs.every(({ attr_id }) => attrIds.includes(attr_id)))
