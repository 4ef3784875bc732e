/*
 * Holds the fixed live rooms from which the tab's list, the entry check and the room page on the
 * companion site all read.
 */
import type { Tone } from '../pictures/colours'
import { illustration, type Subject } from '../pictures/scenes'

interface Room {
  /**
   * Ties the room to its show in onAir and travels as room_id in the list's button link, so a
   * change here must be made there too.
   */
  id: number
  name: string
  cover: { address: string; width: number; height: number }
  /** 0 shows no count. */
  watching: number
  labels: string[]
  /** The host's face. */
  host: string
  /** Still listed, but closed meanwhile. */
  isOver?: true
}

/**
 * Width and height go into the drawing and are also kept beside it, so the size the list reports
 * is the one the picture was asked for.
 */
const cover = (subject: Subject, tone: Tone, width: number, height: number) => ({
  address: illustration(subject, tone, { width, height }),
  width,
  height,
})

export const rooms: Room[] = [
  {
    id: 1,
    name: '药师在线：家里常备药怎么选',
    cover: cover('doctor', 'sea', 720, 1000),
    watching: 2386,
    labels: ['家庭用药', '满99减20'],
    host: '/pictures/avatar/doctor-chen.svg',
  },
  {
    id: 2,
    name: '一锅好汤，边炖边聊',
    cover: cover('soup', 'amber', 720, 720),
    watching: 861,
    labels: ['药食同源'],
    host: '/pictures/avatar/woman-lin.svg',
  },
  {
    id: 3,
    name: '跟练二十分钟，肩颈松一松',
    cover: cover('sport', 'coral', 720, 400),
    watching: 0,
    labels: ['跟练', '新人专享'],
    host: '/pictures/avatar/man-zhou.svg',
  },
  {
    id: 4,
    name: '昨晚的助眠专场',
    cover: cover('sleep', 'indigo', 720, 1000),
    watching: 12,
    labels: ['回看准备中'],
    host: '/pictures/avatar/woman-su.svg',
    isOver: true,
  },
]
