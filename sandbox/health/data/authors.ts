/*
 * Holds what the author pages show beyond a user's account: intro, titles, labels, background and
 * the list kept from others. Samples are keyed by user id and name their background by its place
 * in a shared list. The platform has a sample of its own beside them.
 */
import type { Tone } from '../../pictures/colours'
import { illustration, type Subject } from '../../pictures/scenes'

export interface AuthorSample {
  /** At most thirty signs, as the app lets authors write. */
  intro?: string
  /** What the platform has certified. */
  titles?: string[]
  labels?: string[]
  /** Place in the list of backgrounds. */
  background?: number
  /** The one list that others do not get to see. */
  hides?: 'works' | 'likes' | 'collects'
  /** An account that the platform runs. */
  isRobot?: true
}

/**
 * The tone is returned next to the address so that a colour can later be found from the address
 * alone, without reading the picture.
 */
const scene = (subject: Subject, tone: Tone) => ({ address: illustration(subject, tone, { width: 750, height: 520 }), tone })

/**
 * Samples point here by place, counted from 0, so a new background belongs at the end. Sample 2012
 * has 7, the 'heart' scene in 'wine'; putting one in front would turn it into 'family'. 0 is a
 * real choice, as 2002 and 2025 show, so a reader has to tell it from a missing background.
 */
export const backgrounds = [
  scene('tea', 'teal'),
  scene('food', 'amber'),
  scene('doctor', 'sea'),
  scene('herbs', 'clay'),
  scene('sport', 'coral'),
  scene('sleep', 'indigo'),
  scene('family', 'rose'),
  scene('heart', 'wine'),
]

/**
 * Name and avatar are required here, whereas the numbered samples carry neither.
 */
export const platform: AuthorSample & { name: string; avatar: string } = {
  name: '霁禾健康',
  avatar: '/pictures/avatar/service.svg',
  intro: '专业编写，严格审核，\n把靠谱的健康知识讲明白。',
  titles: ['官方账号'],
  labels: ['健康科普'],
  background: 2,
}

export const authorSamples: Record<number, AuthorSample> = {
  1001: { intro: '两只猫，一个厨房，\n认真吃饭，好好睡觉。', background: 1, hides: 'likes' },
  1002: { intro: '退休以后，每天八千步。', background: 4 },
  1003: { intro: '门诊之余，写点听得懂的医学。', titles: ['主治医师', '全科医学'], labels: ['全科', '慢病管理'], background: 2 },
  2001: { intro: '一日三餐，少油少盐也好吃。', labels: ['家常菜'], background: 1 },
  2002: { intro: '喝茶，走路，陪爸妈看病。', background: 0, hides: 'likes' },
  2003: { intro: '过敏体质，和花粉讲和的第五年。', background: 6 },
  2004: { intro: '豆豆六岁，挑食，我在想办法。', background: 6 },
  2005: { intro: '把营养学翻译成今天吃什么。', titles: ['注册营养师'], labels: ['糖友饮食', '儿童营养'], background: 1 },
  2006: { intro: '失眠十年，现在十一点就困。', background: 5, hides: 'collects' },
  2007: { intro: '上班族的三分钟运动。', titles: ['运动教练'], labels: ['肩颈', '拉伸'], background: 4 },
  2008: { intro: '两个孩子的妈，踩过的坑都写下来。', background: 6 },
  2009: { intro: '产地走十年，只讲认得准的药材。', titles: ['中药师'], labels: ['药材鉴别'], background: 3 },
  2010: { intro: '膝盖疼先别怕，动对了就好。', titles: ['康复治疗师'], labels: ['骨关节', '术后康复'], background: 4 },
  2011: { intro: '吃药这件小事，\n讲清楚就不难。', titles: ['执业药师'], labels: ['家庭用药', '儿童用药'], background: 2 },
  2012: { intro: '心内科医生，劝你量血压。', titles: ['副主任医师', '心血管内科'], labels: ['高血压'], background: 7 },
  2025: { intro: '每天一条健康小提醒。', titles: ['官方助手'], background: 0, isRobot: true },
}
