/*
 * Finds the medicine that a text names and tells what it is for. One sold without prescription
 * then leads into the usual advice, with its symptom added to what was told.
 */
import { goodsOnSale } from '../../catalogue/aisles'
import type { Goods } from '../../catalogue/goods'
import { isOnSale } from '../../catalogue/shelves'
import { symptomOf } from '../../remedies/symptoms'
import type { World } from '../../world'
import type { Conversation } from '../conversations'
import { say } from '../speaking'
import { advise, DOCTOR } from './advise'

/**
 * 你好，有没有布洛芬？ is cut down to 布洛芬, which is then looked for within the family names.
 */
const WISH = /你好|您好|请问|我|想|要|买|有没有|有|了解|一下|怎么[吃服用]|(能|可以)吃|一?[盒点]|多少钱|[吗呢吧了，。？?\s]/g

/** The medicine for which a text asks, and nothing else. */
export function goodsNamedIn(world: World, text: string) {
  const name = text.replace(WISH, '')
  // At least three characters have to remain, since a shorter rest would fit too many names.
  return name.length > 2 ? goodsOnSale(world).find(({ family }) => family.drug && family.name.includes(name)) : undefined
}

export function adviseOn(world: World, talk: Conversation, goods: Goods) {
  const { notes } = talk
  const { name, helps, drug, words } = goods.family
  const purpose = `${name}：${helps}。`
  if (!drug) return say(world, talk, purpose)
  if (drug.mark === 'rx') return say(world, talk, `${purpose}这是处方药，请先${DOCTOR}，由医生开方。`)
  // How much he takes depends on what he is asked now.
  say(world, talk, purpose)
  notes.told = { ...notes.told, symptoms: [...new Set([...notes.told.symptoms, symptomOf(words[0]!)])] }
  // Goods that are not on sale also clear what was asked for earlier, so `advise` prefers neither.
  notes.asked = isOnSale(world, goods) ? goods : undefined
  advise(world, talk)
}
