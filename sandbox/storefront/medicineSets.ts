/*
 * Prices sets of medicines for the viewer and shows them in a block, with the full list behind it.
 * Both ways price through setsFor, so a set costs the same in the block and in the list.
 */
import type { MedicationSettings } from '../../contract/records/decoratedBlocks'
import type { DecoratedPage } from '../../contract/records/decoratedPage'
import type { MedicineSet, MedicineSets } from '../../contract/records/medicineSets'
import type { Viewer } from '../catalogue/listings'
import { packagesOnSale, type Package } from '../catalogue/packages'
import { pieceCost } from '../catalogue/prices'
import { joinId } from '../checkout/wanted'
import { yuan } from '../money'
import '../pictures/setFrames'
import { refuse, type Call } from '../serve'
import { levelOf } from '../users/levels'
import { block } from './blocks'

function medicineSet({ world, user }: Viewer, set: Package): MedicineSet {
  const level = levelOf(world, user)
  // What each part would cost this viewer alone, at his level; the order is that of the parts,
  // which the list below relies on.
  const costs = set.parts.map(({ goods, variant }) => pieceCost(goods, variant, level))
  const apart = costs.reduce((sum, cost) => sum + cost, 0)
  // The saving never falls below zero: parts of 60 and 45 against a set price of 90 save 15, parts
  // of 80 save 0.
  return {
    id: set.id,
    title: set.title,
    price: yuan(set.price),
    preferential: yuan(Math.max(0, apart - set.price)),
    goods_list: set.parts.map(({ goods, variant }, place) => ({
      id: goods.id,
      name: goods.title,
      cover_pic: variant.picture,
      price: yuan(costs[place]!),
      parts_join_id: joinId(set, place),
      attr: { attr_list: variant.attrs },
    })),
  }
}

const setsFor = (viewer: Viewer) => packagesOnSale(viewer.world).map((set) => medicineSet(viewer, set))

const SHOWN = 2

type Look = Pick<MedicationSettings, 'color' | 'price_text_color' | 'button_color' | 'button_text' | 'button_click'>

export function medication(viewer: Viewer, title: string, look: Look) {
  const sets = setsFor(viewer)
  const list = sets.slice(0, SHOWN)
  // The first number counts all sets, the second those shown in the block.
  const counts = { list_count: sets.length, count: list.length }
  const param = { ...look, ...counts, title, list, button_text_color: '#ffffff', interval: 10 }
  // The fixed name survives decorate's numbering, so allSets finds the block wherever it stands.
  return { ...block('medication', param), type_id: 'sets' }
}

/** All sets behind one block of a page, sold as there. */
export function allSets(call: Call, page: DecoratedPage): MedicineSets {
  const place = page.template.find(({ type, type_id }) => type === 'medication' && type_id === call.query.text('type_id'))
  if (!place) refuse('用药组合已下架')
  // Keeps the block's look and replaces its shortened list with all sets.
  return { ...(place.param as MedicationSettings), list: setsFor(call) }
}
