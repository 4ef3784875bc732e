import { checkIDCard } from '../../contract/wire/idCard'
import { citizens } from './data'

/** Asks the population register. It knows only a few people by name, and trusts whoever gives another sound number. */
export function isPerson(name: string, cardNo: string) {
  const known = citizens[cardNo.toUpperCase()]
  return !!name && checkIDCard(cardNo) && (!known || known === name)
}
