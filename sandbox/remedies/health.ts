import type { Condition, Family } from '../catalogue/family'

/** What speaks against a medicine for somebody, as far as he has told it. */
export interface Health {
  /** What he must not take, as he wrote it. */
  allergies: string
  /** Illnesses and the like, in whatever words. */
  history: string
  symptoms: string[]
}

/** Where people don't call it by its name. */
const said: Partial<Record<Condition, string>> = {
  怀孕或备孕: '孕',
  肝病: '肝',
  肾病: '肾|透析',
  胃溃疡: '[胃肠]溃疡',
  胃病: '胃|反酸|烧心',
  出血: '出血|血友病|血小板',
  服用抗凝药: '抗凝|华法林|支架|血栓',
  服用硫唑嘌呤: '巯?嘌呤',
  心脏病: '心脏|冠心病|心梗|心力衰竭|房颤',
  高血压: '血压高|高血压',
  糖尿病: '糖尿病|血糖高',
  前列腺增生: '前列腺',
  皮肤感染: '癣|脚气|脓|真菌',
  饮酒: '酒',
}

/** 青霉素类, 青霉素类药物 and 青霉素 are the same. */
const namesIn = (allergies: string) =>
  allergies
    .split(/[,，、;；\s]|和|跟|以?及/)
    .map((name) => name.replace(/(类|药物?|药品|都|也)+$/, ''))
    .filter(Boolean)

/** What forbids somebody a medicine, as far as it is known of him; undefined when nothing does. */
export function objectionTo({ name, drug }: Family, { allergies, history, symptoms }: Health) {
  if (!drug) return undefined
  const { component, relatives = [], notFor = [] } = drug
  const substances = [name, ...component.split(/[、，]/), ...relatives]
  const isKin = (name: string) => substances.some((one) => one.includes(name) || name.includes(one))
  const allergy = namesIn(allergies).find(isKin)
  if (allergy) return `对${allergy}过敏`
  const known = [history, ...symptoms].join()
  return notFor.find((condition) => new RegExp(said[condition] ?? condition).test(known))
}
