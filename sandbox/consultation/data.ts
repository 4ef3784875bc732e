import type { ConsultConfig } from '../../contract/records/inquiry'
import { departments } from './pictures'

export const config: ConsultConfig = {
  title: '在线问诊',
  describe: '请描述症状和持续时间',
  prompt: '三甲医院医生在线，通常3分钟内接诊。您说的每一句话都只给医生看。',
  reply_1: '您好，我是医生助理小禾，先帮您把情况整理给医生。',
  reply_2: '请问哪里不舒服？持续多久了？',
}

const names = ['陈明月', '周静文', '沈知夏', '顾安然', '李若兰', '许念慈', '方婉清', '石晓枫', '叶明澈', '白露', '杜若', '安宁']

export interface Doctor {
  name: string
  face: string
}

/** Whoever names no department gets the first one. */
export function doctorOf(department: string): Doctor {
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
  reply: string
  hoursAgo: number
  isOpen?: true
}

const DAY = 24

const written: [patient: number, department: string, symptom: string, reply: string, days: number][] = [
  [502, '儿科', '咳嗽两天，夜里有痰，睡不安稳', '没有发热，还没吃药', 1],
  [501, '消化内科', '这周总是反酸、烧心，饭后更明显', '一周左右，没吃过药', 4],
  [503, '心血管内科', '高血压，平时吃的药快没有了，想续开', '一直按时吃，血压稳定', 9],
  [501, '睡眠门诊', '最近失眠，躺下一小时还睡不着', '两周了，白天没精神', 15],
  [502, '儿科', '拉肚子，一天三次，水样便', '昨天开始，能喝水', 31],
  [503, '内分泌科', '糖尿病复诊，最近饭后血糖偏高', '十年了，在吃二甲双胍', 44],
  [501, '皮肤科', '手臂起红疹，皮肤痒', '三天，换了新的洗衣液', 58],
  [501, '眼科', '眼睛干，盯屏幕久了发酸', '一个多月，戴隐形眼镜', 73],
  [503, '骨科', '膝盖疼，上下楼梯明显', '半年，阴天加重', 90],
  [501, '口腔科', '口腔溃疡，吃东西疼', '四天，经常反复', 120],
  [501, '呼吸内科', '感冒，流鼻涕、鼻塞', '昨天淋雨后开始的', 160],
]

export const samples: Record<number, SampleInquiry[]> = {
  1001: [
    { id: 20, patient: 501, type: 1, department: '呼吸内科', symptom: '换季时反复打喷嚏、流清涕，早晚明显', reply: '', hoursAgo: 2, isOpen: true },
    ...written.map(([patient, department, symptom, reply, days], i) => ({
      ...{ id: i + 1, patient, type: 1, department, symptom, reply },
      hoursAgo: days * DAY + 3,
    })),
    { id: 21, patient: 503, type: 3, department: '心血管内科', symptom: '血压高，早上起来有点头晕', reply: '三天，没有胸闷', hoursAgo: 20 * DAY },
  ],
  1002: [
    { id: 31, patient: 511, type: 1, department: '内分泌科', symptom: '糖尿病复诊，想续开平时吃的药', reply: '三年了，按时吃药', hoursAgo: 12 * DAY },
  ],
}
