/*
 * Holds the shop's category tree as plain data and the test for whether one category lies below
 * another. No id is written down: each follows from the order of the entries, which makes that
 * order part of the data. `isWithin` compares ids as texts from the front, so 112 lies within 112,
 * 11 and 1, but not within 12.
 */
import type { Tone } from '../pictures/colours'
import type { GlyphName } from '../pictures/glyphs'

/**
 * A category of the first level, whose name is its key in the tree.
 */
interface Branch {
  subtitle: string
  glyph: GlyphName
  tone: Tone
  /**
   * Without one, the tree that requests receive carries empty texts for the advert's picture and
   * link.
   */
  advert?: { title: string; subtitle: string; url: string }
  /**
   * Names of the second level, each with its names of the third. An entry put in the middle would
   * shift the ids behind it, and families that name those ids would land in other categories.
   * Names made only of digits would break the order too, as objects list such keys first.
   */
  children: Record<string, string[]>
}

/**
 * Three levels. A category's id is its parent's with its own place behind it: 112 is the second child of 11.
 * New ones go to the end of their list.
 */
export const categoryTree: Record<string, Branch> = {
  家庭常备: {
    subtitle: '家庭常备',
    glyph: 'pill',
    tone: 'leaf',
    advert: { title: '换季感冒早准备', subtitle: '常备药限时换季价', url: '/pages/specialTopic/specialTopic?page_id=2' },
    children: {
      感冒发热: ['感冒用药', '退热止痛', '止咳化痰'],
      肠胃用药: ['胃痛胃胀', '腹泻便秘', '健胃消食'],
      皮肤用药: ['皮炎湿疹', '手足癣', '创面消毒'],
      五官用药: ['眼部用药', '鼻腔护理', '口腔咽喉'],
      过敏骨伤: ['抗过敏', '骨伤膏贴'],
    },
  },
  慢病处方: {
    subtitle: '慢病处方',
    glyph: 'heart',
    tone: 'rose',
    advert: { title: '慢病用药 按时到家', subtitle: '在线复诊 医生开方', url: '/pages/onlineConsult/onlineConsult' },
    children: {
      血压心脏: ['降压药', '心脑血管'],
      血糖血脂: ['降糖药', '调脂药'],
      抗感染: ['抗生素', '抗病毒'],
      专科用药: ['胃病处方', '呼吸哮喘', '痛风'],
    },
  },
  营养保健: {
    subtitle: '营养保健',
    glyph: 'sun',
    tone: 'amber',
    advert: { title: '营养补给站', subtitle: '自营满199减50', url: '/pages/specialTopic/specialTopic?page_id=3' },
    children: {
      维生素: ['维生素C', '复合维生素', '铁与叶酸'],
      补钙关节: ['补钙', '关节养护'],
      鱼油益生菌: ['鱼油与辅酶', '益生菌'],
      日常营养: ['蛋白粉', '护眼助眠'],
    },
  },
  滋补养生: {
    subtitle: '滋补养生',
    glyph: 'leaf',
    tone: 'clay',
    children: {
      参茸贵细: ['人参西洋参', '阿胶', '燕窝'],
      花草茶: ['枸杞菊花', '养生茶'],
      药食同源: ['道地药材', '膏方蜂蜜'],
    },
  },
  医疗器械: {
    subtitle: '医疗器械',
    glyph: 'monitor',
    tone: 'sea',
    advert: { title: '爸妈的健康管家', subtitle: '满399打9折', url: '/pages/specialTopic/specialTopic?page_id=4' },
    children: {
      健康监测: ['血压计', '血糖仪', '体温计', '血氧仪'],
      呼吸支持: ['雾化器', '制氧机'],
      康复护具: ['护膝护腰', '弹力袜'],
      敷料耗材: ['口罩', '创可贴棉签'],
      智能穿戴: ['健康手表'],
    },
  },
  个人护理: {
    subtitle: '个人护理',
    glyph: 'tooth',
    tone: 'teal',
    children: {
      口腔护理: ['牙膏', '漱口水'],
      皮肤护理: ['医用敷料', '润肤防晒'],
      清洁洗护: ['洗发护发', '手部清洁'],
    },
  },
  母婴健康: {
    subtitle: '母婴健康',
    glyph: 'baby',
    tone: 'coral',
    children: {
      宝宝用药: ['儿童感冒退热', '儿童肠胃'],
      宝宝营养: ['维生素AD', 'DHA与锌'],
      宝宝护理: ['护臀润肤', '棉巾湿巾'],
      孕产妈妈: ['孕期营养'],
    },
  },
  健康服务: {
    subtitle: '健康服务',
    glyph: 'calendar',
    tone: 'indigo',
    children: { 体检: ['体检卡'], 问诊: ['在线问诊'], 口腔: ['洁牙'] },
  },
}

/** Whether a category is the other one or stands anywhere below it. */
export const isWithin = (category: number, ancestor: number) => String(category).startsWith(String(ancestor))
