import type { Family } from '../catalogue/family'
import type { Health } from './health'

/** 青霉素类, 青霉素类药物 and 青霉素 are the same. */
const bare = (name: string) => name.replace(/(类|药物?|药品|都|也)+$/, '')

const namesIn = (allergies: string) => allergies.split(/[,，、;；\s]|和|跟|以?及/).map(bare).filter(Boolean)

/** What forbids somebody a medicine, as far as it is known of him; undefined when nothing does. */
export function objectionTo({ name, drug }: Family, { allergies = '', conditions }: Health) {
  if (!drug) return undefined
  const { component, relatives = [], notFor = [] } = drug
  const substances = [name, ...component.split(/[、，]/), ...relatives]
  const isKin = (name: string) => substances.some((one) => one.includes(name) || name.includes(one))
  const allergy = namesIn(allergies).find(isKin)
  return allergy ? `对${allergy}过敏` : notFor.find((condition) => conditions.includes(condition))
}
