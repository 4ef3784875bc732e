/*
 * Holds what a sandbox world starts its live rooms with: anchors, rooms, orders that came from
 * them and withdrawals. The entries refer to each other by id, a room to its anchor, category and
 * goods, an order to its room, so an id has to change in all places together.
 */
import { films, type Film } from '../films'
import type { SampleOrder } from '../orders/data'

/**
 * Applications send an index into this list, so inserting a kind shifts those behind it.
 */
export const kinds = ['健康科普', '药师讲药', '好物分享', '运动跟练']

/**
 * planRoom picks a film by the ids 2 and 3.
 */
export const categories = [
  { id: 1, name: '药师讲药' },
  { id: 2, name: '养生厨房' },
  { id: 3, name: '运动跟练' },
]

/**
 * The withdrawal samples go to whoever stands first here.
 */
export const anchorSamples = [
  { id: 1003, name: '陈医生', intro: '门诊之余，写点听得懂的医学。', photo: '/pictures/avatar/doctor-1003.svg', library: [1001, 1028, 5001] },
  { id: 2001, name: '一日三餐', intro: '少油少盐也好吃。', photo: '/pictures/avatar/woman-2001.svg', library: [4011, 4015, 4018] },
  { id: 2007, name: '阿May', intro: '上班族的三分钟运动。', photo: '/pictures/avatar/woman-may.svg', library: [5027, 3019] },
]

interface RoomSample {
  id: number
  title: string
  anchorId: number
  category: number
  film: Film
  /**
   * 0 waits, 1 is live, 2 has ended.
   */
  status: 0 | 1 | 2
  watched: number
  /**
   * Also becomes the room's offered set, which decides whose sales count.
   */
  goods: number[]
}

export const roomSamples: RoomSample[] = [
  { id: 11, title: '阳台上的草药怎么用', anchorId: 1003, category: 1, film: films.herbs, status: 1, watched: 1288, goods: [1001, 1028, 5001] },
  { id: 12, title: '一壶好茶，慢慢聊', anchorId: 2001, category: 2, film: films.tea, status: 1, watched: 642, goods: [4011, 4015] },
  { id: 13, title: '午休拉伸二十分钟', anchorId: 2007, category: 3, film: films.stretch, status: 0, watched: 0, goods: [5027] },
  { id: 14, title: '睡不好，先改这三样', anchorId: 1003, category: 1, film: films.sleep, status: 2, watched: 3051, goods: [5001] },
]

/** What visitors have bought in the first anchor's rooms. */
export const soldSamples: SampleOrder[] = [
  { id: 4851, user: 2016, hoursAgo: 5, state: 'shipped', goods: [[1028, 0, 2], [1001, 0, 1]], room: 11 },
  { id: 4852, user: 2014, hoursAgo: 90, state: 'completed', goods: [[1001, 0, 3]], room: 11 },
  { id: 4853, user: 2019, hoursAgo: 900, state: 'completed', goods: [[5001, 0, 1]], room: 14 },
]

/** What that anchor has taken out of it; in fen. */
export const withdrawalSamples = [
  { amount: 20_00, way: 0, hoursAgo: 30 },
  { amount: 20_00, way: 2, hoursAgo: 75, refusal: '账号与姓名不符，已退回' },
]
