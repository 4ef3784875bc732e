/*
 * Turns short tuples into the article cards that topic blocks show, grouped under three subjects.
 * The groups are built once when the module loads, so callers share the same card objects.
 */
import type { TopicCard } from '../../contract/records/decoratedBlocks'
import type { Tone } from '../pictures/colours'
import { illustration, type Subject } from '../pictures/scenes'

/**
 * A sample without a layout gets 0, the small one.
 */
type Sample = [title: string, desc: string, subject: Subject, tone: Tone, read_count: number, layout?: 0 | 1]

/**
 * Ids count up from the given start, so the groups starting at 1, 11 and 21 stay apart only while
 * none holds more than ten samples. Layout 1 draws a wide 702 by 320 cover, layout 0 a 240 by 180
 * one.
 */
const cards = (from: number, samples: Sample[]): TopicCard[] =>
  samples.map(([title, desc, subject, tone, read_count, layout = 0], i) => ({
    id: from + i,
    layout,
    cover_pic: illustration(subject, tone, layout ? { width: 702, height: 320 } : { width: 240, height: 180 }),
    title,
    desc,
    read_count,
  }))

/** Editorial articles by their subject. Their full texts stand in `platformTopics`. */
export const topicCategories = [
  {
    name: '用药指南',
    goods_list: cards(1, [
      ['家里只留四类药：一份不浪费的药箱清单', '退热、止泻、抗过敏、外伤，每半年检查一次有效期', 'parcel', 'leaf', 12860, 1],
      ['布洛芬和对乙酰氨基酚，发烧到底选哪个', '一张表分清两种退烧药', 'doctor', 'sea', 9034],
      ['这些药不能和西柚一起吃', '降压药、他汀类都在名单上', 'food', 'coral', 6120],
    ]),
  },
  {
    name: '四季养生',
    goods_list: cards(11, [
      ['秋天第一口梨，怎么煮才润', '加一样东西，润而不寒', 'tea', 'amber', 7420, 1],
      ['泡脚水里加点什么好', '四种体质四种方子', 'herbs', 'clay', 5210],
      ['睡不着的时候别数羊', '三步呼吸法，躺下就能练', 'sleep', 'indigo', 8866],
    ]),
  },
  {
    name: '照顾爸妈',
    goods_list: cards(21, [
      ['爸妈的血压计，买臂式还是腕式', '测得准比功能多更重要', 'elders', 'teal', 10320, 1],
      ['老人吃饭没胃口，先看看这几点', '不是所有没胃口都要吃药', 'food', 'rose', 4780],
      ['每天走多少步对膝盖最好', '答案可能比你想的少', 'sport', 'slate', 6650],
    ]),
  },
]
