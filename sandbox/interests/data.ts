/*
 * Lists the topics that a user can choose as interests, each with a square picture, built once
 * when the module loads.
 */
import type { Hobby } from '../../contract/records/hobby'
import { illustration, type Subject } from '../pictures/scenes'
import type { Tone } from '../pictures/colours'

const samples: [name: string, subject: Subject, tone: Tone][] = [
  ['家庭用药', 'parcel', 'leaf'],
  ['母婴健康', 'family', 'rose'],
  ['照顾爸妈', 'elders', 'teal'],
  ['营养饮食', 'food', 'amber'],
  ['中医养生', 'herbs', 'clay'],
  ['运动健身', 'sport', 'coral'],
  ['睡眠减压', 'sleep', 'indigo'],
  ['三高管理', 'heart', 'wine'],
  ['药师问答', 'doctor', 'sea'],
]

/**
 * Ids are positions counted from 1, and stored choices refer to them, so new topics belong at the
 * end.
 */
export const hobbies: Hobby[] = samples.map(([name, subject, tone], i) => ({
  id: i + 1,
  name,
  image: illustration(subject, tone, { width: 320, height: 320 }),
}))
