import type { FilmName } from '../films'
import type { Tone } from '../pictures/colours'
import { illustration, type Subject } from '../pictures/scenes'

interface Expert {
  name: string
  title: string
  face: string
}

const experts = {
  gu: { name: '顾明远', title: '副主任药师', face: 'doctor-4' },
  shen: { name: '沈一舟', title: '主管药师', face: 'doctor-2' },
  wen: { name: '温语晴', title: '执业中药师', face: 'doctor-3' },
  xu: { name: '许知秋', title: '执业药师', face: 'doctor-1' },
} satisfies Record<string, Expert>

const MINUTE = 60_000
const HOUR = 60 * MINUTE
const DAY = 24 * HOUR

/** Somebody's words under a talk. */
export interface Remark {
  /** A community member or sample user. */
  by?: number
  /** One of the brand's own people. */
  staff?: { id: number; name: string; face: string; division: string; region: string }
  text: string
  reply?: { text: string; by: Expert }
}

export interface Talk {
  id: number
  name: string
  expert: Expert
  film: FilmName
  cover: [Subject, Tone]
  /** From the half hour in which the world began, in ms. */
  startsAfter: number
  lasts: number
  visits: number
  goods: number[]
  /** Leads from the talk to what belongs to it. */
  ball?: { link: string }
  remarks: Remark[]
  /** Only for those who hold a code of this invitation. */
  invitation?: number
}

const manager = { id: 61, name: '韩店长', face: 'man-han', division: '城南事业部', region: '华东战区' }

export const talks: Talk[] = [
  {
    id: 1,
    name: '在家量血压，这三步最容易错',
    expert: experts.shen,
    film: 'bloodPressure',
    cover: ['heart', 'sea'],
    startsAfter: -2 * DAY,
    lasts: HOUR,
    visits: 3862,
    goods: [5001, 5006],
    ball: { link: '/pages/specialTopic/specialTopic?page_id=4' },
    remarks: [
      { by: 2013, text: '原来要先坐五分钟再量，怪不得我早上总是偏高。', reply: { text: '对的，量之前别喝咖啡也别憋尿，连量两次取平均值。', by: experts.shen } },
      { staff: manager, text: '店里可以免费量血压，也可以带自己的血压计来校准。' },
      { by: 2005, text: '袖带松紧以能塞进两根手指为宜，记住了！' },
      { by: 1001, text: '给爸妈转过去了，讲得很清楚。' },
      { by: 2018, text: '左手和右手差了十几，该信哪个？', reply: { text: '以高的一侧为准，差得多时建议到医院查一查。', by: experts.shen } },
    ],
  },
  {
    id: 2,
    name: '换季的家庭药箱怎么理：过期药、重复药一次说清',
    expert: experts.gu,
    film: 'medicineBox',
    cover: ['doctor', 'leaf'],
    startsAfter: -30 * MINUTE,
    lasts: 6 * HOUR,
    visits: 1297,
    goods: [1001, 5014],
    remarks: [
      { by: 2009, text: '正在跟着理，翻出三盒过期的感冒药……' },
      { by: 2003, text: '开封的眼药水能放多久？', reply: { text: '开封后四周就不要再用了，最好在盒上写日期。', by: experts.gu } },
    ],
  },
  {
    id: 3,
    name: '糖友的一餐怎么搭配',
    expert: experts.xu,
    film: 'plate',
    cover: ['food', 'amber'],
    startsAfter: 26 * HOUR,
    lasts: HOUR,
    visits: 0,
    goods: [],
    remarks: [{ by: 2016, text: '已经定好闹钟等开课了。' }],
  },
  {
    id: 4,
    name: '久坐族的肩颈自救课',
    expert: experts.wen,
    film: 'stretch',
    cover: ['sport', 'teal'],
    startsAfter: 3 * DAY + 2 * HOUR,
    lasts: HOUR,
    visits: 0,
    goods: [],
    remarks: [],
  },
  {
    id: 5,
    name: '一天八杯水？每个人都不一样',
    expert: experts.xu,
    film: 'water',
    cover: ['tea', 'sea'],
    startsAfter: -9 * DAY,
    lasts: HOUR,
    visits: 5210,
    goods: [],
    remarks: [],
  },
  {
    id: 6,
    name: '中药师带你练八段锦',
    expert: experts.wen,
    film: 'brocade',
    cover: ['elders', 'coral'],
    startsAfter: -5 * DAY,
    lasts: HOUR,
    visits: 8034,
    goods: [4011, 4015],
    remarks: [{ by: 2001, text: '每天早上跟着练，肩膀松了不少。' }],
  },
  {
    id: 7,
    name: '药店同行内训：慢病顾客的用药提醒怎么说',
    expert: experts.gu,
    film: 'tea',
    cover: ['herbs', 'indigo'],
    startsAfter: -1 * DAY,
    lasts: HOUR,
    visits: 216,
    goods: [],
    remarks: [{ staff: manager, text: '话术已经打印出来贴在柜台了。' }],
    invitation: 31,
  },
  {
    id: 8,
    name: '药店同行内训：夜间咨询的应对',
    expert: experts.shen,
    film: 'sleep',
    cover: ['sleep', 'slate'],
    startsAfter: -3 * DAY,
    lasts: HOUR,
    visits: 143,
    goods: [],
    remarks: [],
    invitation: 32,
  },
]

export const coverOf = ({ cover }: Talk) => illustration(...cover)

/** Codes that work from the start, by the invitation that they belong to. */
export const sampleCodes: [code: string, invitation: number][] = [
  ['JIHE2026', 31],
  ['YEBAN2026', 32],
]

/** What sample users have collected, the newest last. */
export const collections: Record<number, number[]> = { 1001: [6, 3, 2, 1], 1002: [1], 1003: [2] }
