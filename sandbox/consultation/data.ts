/*
 * Holds the sample content of the consultations: the greeting texts, the doctors' names and the
 * earlier inquiries of two users. The inquiries give only the patient's side; inquiries.ts plays
 * them through the same steps as new ones to get the doctor's answers.
 */
import type { ConsultConfig } from '../../contract/records/inquiry'
import { departments } from './pictures'

export const config: ConsultConfig = {
  title: '在线问诊',
  describe: '请描述症状和持续时间',
  prompt: '三甲医院医生在线，通常3分钟内接诊。您说的每一句话都只给医生看。',
  reply_1: '您好，我是医生助理小禾，先帮您把情况整理给医生。',
  reply_2: '请问哪里不舒服？持续多久了？',
}

/**
 * Matched by position with `departments`, so both lists must keep the same order and length.
 */
const names = ['陈明月', '周静文', '沈知夏', '顾安然', '李若兰', '许念慈', '方婉清', '石晓枫', '叶明澈', '白露', '杜若', '安宁']

export interface Doctor {
  name: string
  face: string
}

/** Whoever names no department gets the first one. */
export function doctorOf(department: string): Doctor {
  // An unknown department gives -1, which becomes 0. 儿科 stands at place 5 and gets 许念慈 with the
  // picture doctor-26.
  const place = Math.max(0, departments.findIndex(({ department_name }) => department_name === department))
  return { name: `${names[place]}医生`, face: `/pictures/avatar/doctor-${place + 21}.svg` }
}

/** What was said in earlier inquiries; the doctor's part follows from it. The first one of 1001 goes on. */
export interface SampleInquiry {
  id: number
  patient: number
  /** 1 in writing, 3 by video. */
  type: number
  department: string
  symptom: string
  /**
   * Counted back from the world's beginning, not from the present moment.
   */
  hoursAgo: number
  /**
   * Without it the inquiry gets a second message from the patient and is then ended.
   */
  isOpen?: true
}

/**
 * In hours, the unit of `hoursAgo`.
 */
const DAY = 24

const written: [patient: number, department: string, symptom: string, days: number][] = [
  [502, '儿科', '咳嗽两天，夜里有痰', 1],
  [501, '消化内科', '最近反酸、烧心，没胃口', 4],
  [503, '心血管内科', '高血压，想续开降压药', 9],
  [501, '睡眠门诊', '最近失眠，晚上睡不着', 15],
  [502, '儿科', '拉肚子，水样便', 31],
  [503, '内分泌科', '糖尿病，想续开降糖药', 44],
  [501, '皮肤科', '起红疹，皮肤痒', 58],
  [501, '眼科', '眼睛干，有点酸', 73],
  [503, '骨科', '膝盖疼', 90],
  [501, '口腔科', '口腔溃疡，很疼', 120],
  [501, '呼吸内科', '感冒，流鼻涕、鼻塞', 160],
]

/**
 * The written ones get ids 1 to 11 from their place, so the ids set by hand must stay clear of
 * these. One day ago becomes 1 * 24 + 3 = 27 hours.
 */
export const samples: Record<number, SampleInquiry[]> = {
  1001: [
    { id: 20, patient: 501, type: 1, department: '呼吸内科', symptom: '换季时反复打喷嚏、流清涕，早晚明显', hoursAgo: 2, isOpen: true },
    ...written.map(([patient, department, symptom, days], i) => ({
      ...{ id: i + 1, patient, type: 1, department, symptom },
      hoursAgo: days * DAY + 3,
    })),
    { id: 21, patient: 503, type: 3, department: '心血管内科', symptom: '血压高，没有头晕', hoursAgo: 20 * DAY },
  ],
  1002: [
    { id: 31, patient: 511, type: 1, department: '内分泌科', symptom: '糖尿病，想续开降糖药', hoursAgo: 12 * DAY },
  ],
}
