import { takeOut } from './denial'
import { spoken } from './symptoms'

/** What must not wait. It need not be whole: whatever nobody understands is asked about before a medicine is named. */
const SIGNS = `
胸痛 胸口痛 胸口闷 胸口压 胸口像 心口痛 心脏痛 心绞痛 心梗 冷汗 心跳1 血压2 高压2 高压19
喘不 喘气 突然喘 不来气 不过气 气上不来 呼吸困难 憋气 憋得慌 窒息 噎住 鱼刺 唇发紫 脸发紫 脸发青 唇肿
昏迷 休克 昏倒 晕倒 晕过去 叫不醒 抽搐 抽抽 惊厥 胡话 话说不清 口齿不清 嘴歪 嘴巴歪 脸歪 歪斜 半边身 半身不遂 失去知觉 没知觉 突然看不
欲裂 炸裂 剧痛 右下腹痛 睾丸痛 尿不出 天没尿 不吃不喝 新生儿发烧 烧到4 体温4 40度 41度 血糖2 血糖30
吐血 呕血 咳血 咳出血 便血 拉血 大便有血 大便带血 痰里有血 见红 大出血 血止不住 止不住血 流血不止 黑便 大便黑 柏油
羊水破 胎动少 胎动没 中毒 误服 误食 误喝 农药 鼠药 瓶安眠药 洁厕 吃错药 触电 溺水 车祸 骨折了 撞到头 开水烫 狗咬 猫抓 蛇咬 生锈
不想活 想死 想不开 活着没 一了百了 自杀 轻生 割腕 跳楼
`

const signs = new RegExp(SIGNS.trim().split(/\s+/).join('|'), 'g')

/** Signs that no pharmacist deals with. */
export function isDangerous(text: string) {
  let isTold = false
  takeOut(spoken(text), signs, (isDenied) => (isTold ||= !isDenied))
  return isTold
}

/** For every answer after such a sign. */
export const CALL_FOR_HELP =
  '您之前说的情况可能有危险，请马上拨打120或去最近的急诊，本次咨询不再推荐药品。如已就医，可以结束会话后重新咨询。'
