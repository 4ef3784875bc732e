import { goodsOnSale } from '../catalogue/aisles'
import type { Goods } from '../catalogue/goods'
import { stockOf } from '../catalogue/shelves'
import { drugs, type Drug } from '../drugGuide/drugs'
import type { World } from '../world'
import { objectionTo } from './health'
import { complaintsOf } from './symptoms'
import { easedBy } from './together'
import type { Told } from './told'

export const GROWN_UP = 14
const forChildren = /儿童|小儿|宝宝/
/** A doctor can reckon a child's dose of these. */
const divisible = /口服溶液|混悬液|咀嚼片|散$/

/** Who may name a medicine for somebody of this age: anybody, a doctor alone, or nobody. */
function namedBy({ name, aisle, family, needsPrescription }: Drug, age: number) {
  const ages = family?.drug?.ages
  if (age < 1) return undefined
  if (ages && (age < ages[0] || age >= ages[1])) return undefined
  const isForChildren = forChildren.test(aisle.name)
  if (age >= GROWN_UP) return isForChildren ? undefined : needsPrescription ? 'doctor' : 'anybody'
  if ((isForChildren || ages) && !needsPrescription) return 'anybody'
  return divisible.test(name) ? 'doctor' : undefined
}

/** Of these medicines those that name the symptom as theirs, the best first. */
const remedies = (suitable: Drug[], symptom: string) =>
  suitable
    .map(({ family }) => ({ family: family!, place: complaintsOf(family!).indexOf(symptom) }))
    .filter(({ place }) => place >= 0)
    .sort((one, other) => one.place - other.place)
    .map(({ family }) => family)

/** Medicines that suit the patient: the goods that he came with, what helps against most of his complaints, and the best for each. */
export function adviceFor(world: World, told: Told, by: 'anybody' | 'doctor' = 'anybody', asked?: Goods): Goods[] {
  const suitable = drugs().filter((drug) => {
    const { family } = drug
    return family && namedBy(drug, told.age ?? GROWN_UP) === by && !objectionTo(family, told)
  })
  const onSale = goodsOnSale(world).filter(({ variants }) => variants.some((variant) => stockOf(world, variant)))
  const goods = told.symptoms
    .flatMap((symptom) => remedies(suitable, symptom).map((family, place) => ({ family, place })))
    .sort((one, other) => one.place - other.place)
    .map(({ family }) => (asked?.family === family ? asked : onSale.find((one) => one.family === family)))
    .filter((one) => one !== undefined)
    .sort((one, other) => easedBy(other, told.symptoms).length - easedBy(one, told.symptoms).length)
    .sort((one, other) => Number(other === asked) - Number(one === asked))
  return [...new Set(goods)]
}
