import type { PharmacistCard } from '../../contract/records/pharmacist'
import type { Tone } from '../pictures/colours'
import { pharmacistPoster } from '../pictures/posters'

const pharmacist = (
  id: number,
  name: string,
  title: string,
  skills: string[],
  tone: Tone,
  qiyu_id = '',
): PharmacistCard => ({
  id,
  name,
  description: `${title}，擅长${skills.join('、')}`,
  avatar_url: `/pictures/avatar/doctor-${id}.svg`,
  src: pharmacistPoster({ face: `doctor-${id}`, name, title, skills, tone }),
  qiyu_id,
  group_id: id,
  pharmacist_id: id,
})

export const samplePharmacists = [
  pharmacist(1, '许知秋', '执业药师 · 从业12年', ['感冒发热', '儿童用药', '过敏'], 'leaf', '3001'),
  pharmacist(2, '沈一舟', '主管药师 · 从业18年', ['高血压', '糖尿病', '血脂'], 'sea'),
  pharmacist(3, '温语晴', '执业中药师 · 从业9年', ['体质调理', '妇科', '膏方'], 'rose'),
  pharmacist(4, '顾明远', '副主任药师 · 从业25年', ['肠胃', '肝病', '合理用药'], 'teal', '3004'),
]
