import { bones } from './bones'
import { breath } from './breath'
import { children } from './children'
import { colds } from './colds'
import type { DrugAisle } from './drugClass'
import { heart } from './heart'
import { infections } from './infections'
import { nerves } from './nerves'
import { senses } from './senses'
import { skin } from './skin'
import { stomach } from './stomach'
import { sugar } from './sugar'
import { vitamins } from './vitamins'
import { women } from './women'

/** Ids follow the place in this list: new aisles go to its end, as new classes and medicines do. */
export const aisles: DrugAisle[] = [
  colds, stomach, breath, senses, skin, heart, sugar, infections, bones, nerves, women, children, vitamins,
]

export const hotWords = ['发烧', '咳嗽', '布洛芬', '高血压', '胃痛', '失眠', '湿疹', '奥司他韦', '宝宝发烧', '痛风']
