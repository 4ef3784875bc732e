import type { Goods } from '../catalogue/goods'
import { drugs } from '../drugGuide/drugs'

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

const MOST = 3

/** Of these medicines, the best first, those that somebody may take side by side. */
export function together(goods: Goods[]): Goods[] {
  const chosen: Goods[] = []
  for (const one of goods) if (chosen.length < MOST && chosen.every((taken) => goTogether(taken, one))) chosen.push(one)
  return chosen
}
