import type { PharmacistCard } from '../../contract/records/pharmacist'
import type { Tone } from '../pictures/colours'
import { pharmacistCard } from '../pictures/posters'

const pharmacist = (
  id: number,
  name: string,
  title: string,
  skills: string[],
  motto: string,
  tone: Tone,
  qiyu_id = '',
): PharmacistCard => ({
  id,
  name,
  description: `${title}\n擅长${skills.join('、')}。${motto}`,
  avatar_url: `/pictures/avatar/doctor-${id}.svg`,
  src: pharmacistCard(tone),
  qiyu_id,
  group_id: id,
  pharmacist_id: id,
})

export const samplePharmacists = [
  pharmacist(1, '许知秋', '执业药师 · 从业12年', ['感冒发热', '儿童用药', '过敏'], '孩子吃药差半片都不行，先问清体重再说剂量。', 'leaf', '3001'),
  pharmacist(2, '沈一舟', '主管药师 · 从业18年', ['高血压', '糖尿病', '血脂'], '慢病用药重在坚持，我陪您把指标一点点稳下来。', 'sea'),
  pharmacist(3, '温语晴', '执业中药师 · 从业9年', ['体质调理', '妇科', '膏方'], '先辨体质再谈进补，不该吃的我会直说。', 'rose'),
  pharmacist(4, '顾明远', '副主任药师 · 从业25年', ['肠胃', '肝病', '合理用药'], '药不在多，在对。把家里的药盒拍给我看看。', 'teal', '3004'),
]
