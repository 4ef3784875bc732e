/*
 * Finds in what somebody writes which health conditions he has, and carries over those known from
 * earlier texts. Each condition has one pattern of everyday phrases, and the helpers for denial
 * tell a mention from a confirmation.
 */
import type { Condition } from '../catalogue/family'
import { affirmed, deniable, placeOf } from './denial'

/**
 * The brackets keep the alternatives together when this is set into a longer pattern.
 */
const PAINKILLERS = '(布洛芬|对乙酰氨基酚|阿司匹林|感冒灵|感冒药|退烧药|退热药|止痛药)'

/** As people say it. */
const words: Record<Condition, string> = {
  怀孕或备孕: '怀孕|(?<![怀避])孕|怀[了上着]|肚子里.{0,2}(宝宝|孩子)|有(宝宝|喜)了|[二三]胎|两[条道]杠|预产期|产检|保胎|试管|胚胎|(想|准备|打算)要.?(孩子|宝宝)(?=了?($|[，。,\\s]))|停经(?!后)|(月经|例假|姨妈).{0,3}(推迟|没来)',
  哺乳: '哺乳|母乳|喂奶(?!粉)|[吃断]奶(?![粉制])|月子|产后|刚生完[孩宝]',
  肝病: '肝(?![气郁火])|[大小]三阳|转氨酶|黄疸|(皮肤|全身|眼[白睛]).{0,4}[发变]黄',
  肾病: '肾(?![虚阴阳])|尿毒症|透析|肌酐|血尿|(尿|小便).{0,3}血',
  胃溃疡: '(胃|肠|消化道).{0,3}(溃疡|出血|穿孔)|溃疡病',
  胃病: '胃(?!口|溃疡|出血|穿孔)|反酸|烧心',
  出血: '出血|血友病|(?<!抗)血小板',
  服用抗凝药: '抗凝|抗血小板|华法林|沙班|达比加群|氯吡格雷|替格瑞洛|阿司匹林|支架|血栓',
  服用硫唑嘌呤: '巯嘌呤|硫唑嘌呤',
  已服退热止痛药: `(刚.{0,3}[吃服用喝]|[吃服用喝][了着]).{0,4}${PAINKILLERS}|${PAINKILLERS}.{0,3}[吃服喝]了|[吃服]了(点|片|些)?药|[吃服]了[^，。饭]{1,6}(还是?|又)(发?烧|头?痛)`,
  心脏病: '心(脏|梗|衰|肌|律|绞痛|力衰竭)|冠心病|房颤|搭桥',
  高血压: '高血压|血压.{0,2}高|[血高]压.{0,3}1[4-9]\\d|降压药',
  糖尿病: '糖尿病|血糖.{0,2}高|降糖药|胰岛素',
  哮喘: '哮喘|慢阻肺',
  甲亢: '甲亢|甲状腺(功能|机能)?亢',
  青光眼: '青光眼|眼压',
  前列腺增生: '前列腺',
  肠梗阻: '肠梗阻',
  皮肤感染: '癣|脚气|真菌|脓|破(皮|溃|了)|溃烂|渗液',
  饮酒: '[喝饮](了|过|完|多).{0,3}酒|喝酒(了|后)|酒后|宿醉|喝醉',
}

const patterns = Object.entries(words).map(([name, said]) => ({ name: name as Condition, said: deniable(said) }))

/** What is known of somebody's health after a text. What he denies there is known no more. */
export function conditionsIn(text: string, known: Condition[] = []): Condition[] {
  const told = affirmed(text)
  // A condition the text does not touch stays as it was: known 高血压 survives a text of just 头痛.
  // Once mentioned, only the affirmed part of the text decides, whatever was known before.
  const holds = ({ name, said }: (typeof patterns)[number]) =>
    text.search(said) < 0 ? known.includes(name) : placeOf(told, said) !== undefined
  // The result follows the order of `words`, not of the text, and names each condition once.
  return patterns.filter(holds).map(({ name }) => name)
}

export const isExpecting = (condition: Condition) => condition === '怀孕或备孕' || condition === '哺乳'
