import { goodsOnSale } from '../../catalogue/aisles'
import type { Goods } from '../../catalogue/goods'
import { stockOf } from '../../catalogue/shelves'
import type { Drug } from '../../drugGuide/drugs'
import { searchDrugs } from '../../drugGuide/search'
import type { World } from '../../world'
import type { Notes } from './notes'

const MOST = 3
const CHILD = 14
const forChildren = /儿童|小儿|宝宝/
/** A doctor can reckon a child's dose of these. */
const divisible = /口服溶液|混悬液|咀嚼片|散$/

/** Several substances against colds in one. */
const mixture = /氨酚黄那敏/
const SMALL = 6

/** Who may name a medicine for somebody of this age: anybody, a doctor alone, or nobody. */
function namedBy({ name, aisle, needsPrescription }: Drug, age: number) {
  const isForChildren = forChildren.test(aisle.name)
  if (age < SMALL && mixture.test(name)) return undefined
  if (age >= CHILD) return isForChildren ? undefined : needsPrescription ? 'doctor' : 'anybody'
  if (isForChildren && !needsPrescription) return 'anybody'
  return divisible.test(name) ? 'doctor' : undefined
}

type Wanted = Pick<Notes, 'symptoms' | 'asked' | 'age' | 'allergies'>

/** Medicines that help one of the symptoms and suit the patient, the best first. */
export function adviceFor(
  world: World,
  { symptoms, asked, age = 30, allergies = '' }: Wanted,
  by: 'anybody' | 'doctor' = 'anybody',
): Goods[] {
  const onSale = goodsOnSale(world).filter(({ variants }) => variants.some((variant) => stockOf(world, variant)))
  const avoided = allergies.split(/[,，、]/).map((name) => name.replace(/类|药物?$/g, ''))
  const isAllergic = (text: string) => avoided.some((name) => name && text.includes(name))
  const fitting = symptoms
    .flatMap(searchDrugs)
    .filter((drug) => {
      const { family } = drug
      if (!family || namedBy(drug, age) !== by) return false
      const { component = '', taboo = '' } = family.drug ?? {}
      return !isAllergic(`${family.name}${component}${taboo}`)
    })
    .map(({ family }) => (asked?.family === family ? asked : onSale.find((goods) => goods.family === family)))
    .filter((goods) => goods !== undefined)
    .sort((one, other) => Number(other === asked) - Number(one === asked))
  return [...new Set(fitting)].slice(0, MOST)
}
