/*
 * Reads the symptom guide, which is kept as text, into groups for the app and finds the goods that
 * help against one symptom. The ids are made from positions in that text, and effectsOf computes
 * the positions back from them, so both must follow the same numbering.
 */
import type { SymptomEffect, SymptomGroup } from '../../contract/records/consultation'
import { goodsOnSale } from '../catalogue/aisles'
import type { World } from '../world'
import { symptomGuide } from './symptoms'

const parts = (text: string, separator: string) =>
  text
    .split(separator)
    .map((part) => part.trim())
    .filter(Boolean)

/**
 * Empty columns are kept, unlike in `parts`, so that a blank proposal does not shift the later
 * ones.
 */
const rows = (symptoms: string) =>
  parts(symptoms, '\n').map((line) => line.split('|').map((part) => part.trim()) as [string, string, string, string])

export const symptomGroups: SymptomGroup[] = symptomGuide.map(([class_name, symptoms], i) => ({
  id: i + 1,
  class_name,
  child: rows(symptoms).map(([name, life_proposal, doctor_proposal], j) => ({
    id: (i + 1) * 100 + j + 1,
    parent_id: i + 1,
    class_name: name,
    life_proposal,
    doctor_proposal,
  })),
}))

/** What helps against a symptom, with what the shop sells of it now. */
export function effectsOf(world: World, symptom: number): SymptomEffect[] | undefined {
  // Symptom 203 is group 203 / 100 - 1 = 1, row 3 - 1 = 2, both counted from 0. An id without a
  // group or row ends in undefined.
  const line = rows(symptomGuide[Math.floor(symptom / 100) - 1]?.[1] ?? '')[(symptom % 100) - 1]
  if (!line) return undefined
  const onSale = goodsOnSale(world)
  return parts(line[3], ';').map((entry) => {
    const [effect = '', names = ''] = parts(entry, ':')
    // A name that is not on sale now drops out, while its effect stays in the answer.
    const goods = parts(names, ',').flatMap((name) => onSale.find(({ family }) => family.name === name) ?? [])
    return { effect, product_ids: goods.map(({ id, family }) => ({ id, name: family.name })) }
  })
}
