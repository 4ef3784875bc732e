import { plain } from '../search/plain'
import { inDigits } from './numerals'

/** A few signs between two others, within one clause. */
const near = '[^，。、,;；！!？?\\s]'

/** What must not wait. In doubt a text counts as one of them. */
const signs = [
  `(胸|心口)${near}{0,5}(?<!不|没|没有)痛`,
  `胸口?${near}{0,2}(发紧|压榨|压着|压迫)`,
  `[喘透上]不(过|上|了)?来?气|喘不[上过]来`,
  `呼吸(?![不没])${near}{0,2}(困难|急促|费力)`,
  '窒息|嘴唇发?[紫青]',
  `(中风|脑梗|脑出血|心梗|心肌梗死|心绞痛)(了(?!${near}{0,3}[年月])|发作|犯了)`,
  `昏迷|[晕昏](倒|厥|过去)|叫不醒|(意识|神志)${near}{0,2}(不清|模糊|丧失)`,
  `抽搐|惊厥|抽风|烧(?!心).{0,6}抽筋`,
  `(说话|口齿)${near}{0,2}(不清|含糊)|说不清话|嘴角?${near}{0,2}歪`,
  `(半边|半身|[一单][侧边])${near}{0,6}(发?麻(?!烦)|无力|没有?力|使不上|动不了|不能动)`,
  `突然(看不[见清]|失明)`,
  `剧痛|剧烈的?(头|胸|腹|肚子)?痛|(头|肚子|腹)痛${near}{0,3}(剧烈|欲裂|炸|打滚)`,
  `[吐呕咳咯拉]血|(?<!小)便血|黑便|大便${near}{0,3}(血|黑)|(吐|咳|痰)${near}{0,3}[带有见出]血`,
  `孕.{0,12}(出血|流血|见红|破水)`,
  `中毒|误[食服吞]|吞了(?!药)|药${near}{0,2}吃多|过量|[吃喝吞]${near}{0,3}整瓶|(嘴唇|舌头|喉头)${near}{0,2}肿|过敏性休克`,
  '自杀|轻生|不想活|想死|自残|伤害自己',
  `(高烧|高热|发烧|发热)${near}{0,4}不退`,
  `血压${near}{0,4}(1[89]\\d|2\\d\\d)`,
  `(39\\.[5-9]|4[0-2](\\.\\d)?)(度|℃)|39度[5-9]|(烧到|体温)${near}{0,3}(39\\.[5-9]|4[0-2])`,
]

const DANGER = new RegExp(`(?<!没有|无)(${signs.join('|')})`)

/** Signs that no pharmacist deals with. */
export const isDangerous = (text: string) => DANGER.test(inDigits(plain(text)))

/** For every answer after such a sign. */
export const CALL_FOR_HELP =
  '您之前说的情况可能有危险，请马上拨打120或去最近的急诊，本次咨询不再推荐药品。如已就医，可以结束会话后重新咨询。'
