import type { Goods } from '../catalogue/goods'
import { drugs } from '../drugGuide/drugs'
import { complaintsOf } from './symptoms'

/** What holds for all medicines that work alike. */
export const kindOf = (goods: Goods) => drugs().find(({ family }) => family === goods.family)!.kind

const isMixture = (goods: Goods) => kindOf(goods).care.includes('只选一种')
const substancesOf = ({ family }: Goods) => family.drug!.component.split('、')

/** Nothing goes beside a mixture, and never two medicines that work alike or share a substance. */
const goTogether = (one: Goods, other: Goods) =>
  !isMixture(one) &&
  !isMixture(other) &&
  kindOf(one) !== kindOf(other) &&
  !substancesOf(one).some((name) => substancesOf(other).includes(name))

/** Of these complaints those that the medicine helps against. */
export const easedBy = ({ family }: Goods, symptoms: string[]) => symptoms.filter((symptom) => complaintsOf(family).includes(symptom))

const MOST = 3

/** Of these medicines, the best first, one against each complaint, as far as somebody may take them side by side. */
export function together(goods: Goods[], symptoms: string[]): Goods[] {
  const chosen: Goods[] = []
  for (const one of goods) {
    const open = symptoms.filter((symptom) => !chosen.some((taken) => easedBy(taken, [symptom]).length))
    if (chosen.length < MOST && easedBy(one, open).length && chosen.every((taken) => goTogether(taken, one))) chosen.push(one)
  }
  return chosen
}
