/*
 * Holds the sample pharmacists and turns a card into the details page. The two are tied by the
 * description string: pharmacist joins title, skills and motto in a fixed pattern, and detailsOf
 * takes that pattern apart again, so both must change together. Loading the module also registers
 * the invitation picture.
 */
import type { PharmacistCard, PharmacistDetails } from '../../contract/records/pharmacist'
import type { Tone } from '../pictures/colours'
import { drawingAt, hang } from '../pictures/gallery'
import { pharmacistCard } from '../pictures/posters'
import { banner } from '../pictures/scenes'

/** The app knows this address from its settings. */
hang('art', 'pharmacist-invitation', () =>
  drawingAt(banner({ title: '加微信 用药随时问', subtitle: '复制微信号，添加您的专属药师', tone: 'leaf', subject: 'doctor' }, 702, 240))!,
)

/**
 * One id serves as card, group and pharmacist id and also names the avatar; the doctor- prefix
 * makes avatar draw a coat.
 */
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
  pharmacist(1, '许知秋', '执业药师 · 从业12年', ['感冒发热', '儿童用药', '过敏'], '孩子吃药差半片都不行，先问清体重再说剂量。', 'leaf'),
  pharmacist(2, '沈一舟', '主管药师 · 从业18年', ['高血压', '糖尿病', '血脂'], '慢病用药重在坚持，我陪您把指标一点点稳下来。', 'sea'),
  pharmacist(3, '温语晴', '执业中药师 · 从业9年', ['体质调理', '妇科', '膏方'], '先辨体质再谈进补，不该吃的我会直说。', 'rose'),
  pharmacist(4, '顾明远', '副主任药师 · 从业25年', ['肠胃', '肝病', '合理用药'], '药不在多，在对。把家里的药盒拍给我看看。', 'teal', '3004'),
]

const services = ['一对一用药答疑，工作日十分钟内回复', '家庭常备药清单，按人群帮您配齐', '慢病用药指导与复购优惠']

/**
 * Keyed by pharmacist id. Each sample needs an entry, because detailsOf destructures it and would
 * throw on a missing one.
 */
const weChat: Record<number, { name: string; served: number; praise: number; story: string }> = {
  1: { name: 'jihe-xuzhiqiu', served: 12860, praise: 99, story: '曾在儿童医院药房工作八年，最会把复杂的用药说明讲成一句话。' },
  2: { name: 'jihe-shenyizhou', served: 23415, praise: 98, story: '长期随访高血压和糖尿病患者，擅长排查多种药物之间的相互作用。' },
  3: { name: 'jihe-wenyuqing', served: 8240, praise: 98, story: '师从老中医，熟悉常用中成药的辨证选用和四季膏方调理。' },
  4: { name: 'jihe-gumingyuan', served: 31902, praise: 99, story: '从事临床药学二十五年，帮助许多家庭减掉了重复和不必要的药。' },
}

/**
 * For id 1 name_title is 执业药师, the part before the first space, and label is a JSON list of three
 * skills: the pattern strips the leading 擅长 and everything from the first 。 on.
 */
export function detailsOf({ id, name, avatar_url, description }: PharmacistCard): PharmacistDetails {
  const [title = '', skills = ''] = description.split('\n')
  const { name: wechat_name, served, praise, story } = weChat[id]!
  return {
    avatar_url,
    name,
    name_title: title.split(' ')[0]!,
    wechat_name,
    label: JSON.stringify(skills.replace(/^擅长|。.*$/g, '').split('、')),
    serviced: served,
    favorable_comment: praise,
    description: `<p>${title}。${skills}</p><p>${story}</p>`,
    service_content: `<ol>${services.map((service) => `<li>${service}</li>`).join('')}</ol>`,
  }
}
