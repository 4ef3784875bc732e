import type { Forbidding } from '../family'

const painkillers = ['止痛药', '退烧药', '退热药']

/** Ibuprofen, aspirin and their like. */
export const salicylates = ['阿司匹林', '布洛芬', '萘普生', '双氯芬酸', '吲哚美辛', '非甾体', ...painkillers]

export const ibuprofen: Forbidding = {
  notFor: ['怀孕或备孕', '肝病', '肾病', '胃溃疡', '胃病', '出血', '服用抗凝药', '心脏病', '高血压', '哮喘', '饮酒'],
  relatives: salicylates,
}

export const paracetamol = {
  notFor: ['肝病', '肾病', '饮酒'],
  relatives: ['扑热息痛', '感冒灵', '感冒药', ...painkillers],
} satisfies Forbidding

/** Paracetamol against a cold, with something that makes tired. */
export const coldMixture: Forbidding = {
  notFor: [...paracetamol.notFor, '怀孕或备孕', '哺乳', '心脏病', '高血压', '甲亢', '青光眼', '前列腺增生'],
  relatives: [...paracetamol.relatives, '扑尔敏'],
}
