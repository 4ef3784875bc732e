/*
 * Numbers the topics by their place, counted from 1. Works refer to these numbers (topic 11 is
 * '办公室拉伸'), so a title put in the middle would move later works to another topic.
 */
import type { HealthTopic } from '../../../contract/records/search'

const HOT = 5

/** Those at the front are hot. */
const titles = [
  '换季护肺', '家庭药箱', '睡个好觉', '爸妈健康', '宝宝退烧', '控糖生活', '一人食也要好好吃', '每天走一走',
  '今天喝够水了吗', '药食同源', '办公室拉伸', '护眼行动', '看懂体检报告', '早餐打卡', '过敏季自救', '量血压了没',
  '孩子不爱吃饭', '泡脚养生局', '戒掉熬夜', '陪诊经验', '八段锦日记', '膝盖保养', '少盐不少味', '春捂秋冻',
  '我的减重日记', '奶茶戒断中', '第一次当爸妈', '换牙日记', '老花眼也要美', '久坐族自救', '夏天防中暑', '秋天第一碗汤',
  '冬病夏治', '晒背十五分钟', '情绪急救箱', '牙齿保卫战', '药师有话说',
]

export const topicSamples: HealthTopic[] = titles.map((title, i) => ({ id: i + 1, title, is_hot: i < HOT ? 1 : 0 }))
