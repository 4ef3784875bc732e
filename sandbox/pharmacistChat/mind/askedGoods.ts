import { goodsOnSale } from '../../catalogue/aisles'
import type { Goods } from '../../catalogue/goods'
import { isOnSale } from '../../catalogue/shelves'
import { symptomOf } from '../../remedies/symptoms'
import { plain } from '../../search/plain'
import type { World } from '../../world'
import type { Conversation } from '../conversations'
import { say } from '../speaking'
import { advise, DOCTOR } from './advise'
import { everydayName } from './mixing'

/** A medicine that a text asks for by its name. */
export const goodsNamedIn = (world: World, text: string) =>
  goodsOnSale(world).find(({ family }) => family.drug && plain(text).includes(plain(everydayName(family.name))))

export function adviseOn(world: World, talk: Conversation, goods: Goods) {
  const { name, helps, drug, words } = goods.family
  const purpose = `${name}：${helps}。`
  if (!drug) return say(world, talk, purpose)
  if (drug.mark === 'rx') return say(world, talk, `${purpose}这是处方药，需要医生开方。${DOCTOR}`)
  say(world, talk, `${purpose}用法：${drug.use.join('，')}。`)
  Object.assign(talk.notes, { symptoms: [symptomOf(words[0]!)], asked: isOnSale(world, goods) ? goods : undefined })
  advise(world, talk)
}
