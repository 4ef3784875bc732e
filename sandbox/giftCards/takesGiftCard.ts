import type { Goods } from '../catalogue/goods'

/** Gift cards pay for the platform's own goods, but neither for medicines nor for services. */
export const takesGiftCard = ({ shop, supplier, channel, family }: Goods) =>
  !shop && !supplier && !channel && !family.drug && !family.service && !family.grown
