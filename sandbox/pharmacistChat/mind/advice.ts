import { goodsOnSale } from '../../catalogue/aisles'
import type { Goods } from '../../catalogue/goods'
import { stockOf } from '../../catalogue/shelves'
import { searchDrugs } from '../../drugGuide/search'
import type { World } from '../../world'
import type { Notes } from './notes'

const MOST = 3
const CHILD = 14
const forChildren = /儿童|小儿|宝宝/

/** Medicines that are sold without a prescription, help one of the symptoms and suit the patient; the best first. */
export function adviceFor(world: World, { symptoms, asked, age = 30, allergies = '' }: Notes): Goods[] {
  const onSale = goodsOnSale(world).filter(({ variants }) => variants.some((variant) => stockOf(world, variant)))
  const isAllergic = (text: string) => !!allergies && text.includes(allergies.replace(/类|药物?$/g, ''))
  const fitting = symptoms
    .flatMap(searchDrugs)
    .filter(({ family, needsPrescription, aisle }) => {
      if (!family || needsPrescription || forChildren.test(aisle.name) !== age < CHILD) return false
      const { component = '', taboo = '' } = family.drug ?? {}
      return !isAllergic(`${family.name}${component}${taboo}`)
    })
    .map(({ family }) => (asked?.family === family ? asked : onSale.find((goods) => goods.family === family)))
    .filter((goods) => goods !== undefined)
    .sort((one, other) => Number(other === asked) - Number(one === asked))
  return [...new Set(fitting)].slice(0, MOST)
}
