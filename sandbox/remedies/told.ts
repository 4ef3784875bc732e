import type { Health } from './health'
import { pattern } from './wording'

/** 上周买的还没到 and 吃一周够吗 tell of no long illness. */
const NOT_ILL = '(?!(够|行|可以)?吗|…(送|没?发货|[能没]到|到哪|订单))'

/** What has to be known before anybody names a medicine: as it is asked, and a few words by which people tell it unasked. */
const matters = {
  过敏: '过敏',
  怀孕: '怀孕|孕|流产|(月经|例假|姨妈)(没来|推迟)',
  哺乳: '哺乳|喂奶|母乳|月子',
  慢性病: '慢性病|(基础|别的)病|(心脏|肝|肾)病?|癌|化疗|手术',
  吃别的药: '([吃是]|[在还]用)(别|其他)的?药|(?<!现)在吃(?!饭)|现在吃着(?!饭)|[吃服][了过](?!药[能会要可多])…(药|\\d*[片粒])',
  喝酒: '(?<!能|可以)喝酒(?!可以|行|吗)|喝[了过多]…酒|酒后|宿醉',
  受伤: '受伤|摔|撞|砸|烫|咬',
  剧痛: '剧痛|剧烈|突然|受不了|要命',
  拖了很久: `(([4-9]|\\d\\d|[四五六七八九十])天|[\\d一二两三四五六七八九十几半]*个?(周(?!末)|星期|月|(?<![今成老青中少])年(?![级龄纪轻]))|[很好]久)${NOT_ILL}`,
  别的不舒服: '别的不舒服|流血|出…血|晕(?![车船])|麻(?!烦)|肿',
}

export const mattersSaid = pattern(Object.values(matters).join('|'))

/** What is known of a patient and his complaint. */
export interface Told extends Health {
  /** In years. */
  age?: number
  /** What he has not denied yet. */
  open: string[]
  /** His words that only a doctor may judge. */
  doubt?: string
  /** Those that nobody has understood. */
  unclear: string[]
}

export const nothingTold: Told = { symptoms: [], allergies: '', history: '', open: Object.keys(matters), unclear: [] }
