/*
 * Turns compact sample rows into the articles and short videos of a sample community, once when
 * the module loads, and gives the app's page address for each. The avatar address is completed and
 * the cover drawn from subject and tone along the way. A row's position decides its id and the
 * height of its cover, so the order of the rows is part of the data.
 */
import type { Tone } from '../pictures/colours'
import { illustration, type Subject } from '../pictures/scenes'

/** An article or a short video by somebody of the community. */
export interface Work {
  /**
   * Counted from 1 in the order of the samples, so a row put in the middle shifts the ids of those
   * after it.
   */
  id: number
  title: string
  author: string
  avatar: string
  cover: string
  isVideo: boolean
  /** Before this world's users add theirs. */
  likes: number
}

/**
 * The last entry is either true or left out, and a row without it becomes an article.
 */
type Sample = [title: string, author: string, avatar: string, subject: Subject, tone: Tone, likes: number, isVideo?: true]

const samples: Sample[] = [
  ['感冒要不要吃抗生素？药师三句话讲清楚', '陈药师', 'doctor-chen', 'doctor', 'sea', 3286],
  ['给爸妈量血压，九成人的姿势都错了', '李医生', 'doctor-li', 'elders', 'teal', 5412, true],
  ['睡前十分钟，这样做更容易睡着', '南风', 'woman-nanfeng', 'sleep', 'indigo', 1820],
  ['换季炖一碗汤，全家都说好喝', '苏苏的厨房', 'woman-susu', 'food', 'amber', 2207],
  ['办公室肩颈放松操，跟着做三分钟', '阿May', 'woman-may', 'sport', 'coral', 4630, true],
  ['宝宝发烧到多少度才需要吃药', '小鱼妈妈', 'woman-xiaoyu', 'family', 'rose', 6105],
  ['枸杞到底该泡水还是干嚼', '云岫本草', 'man-yunxiu', 'herbs', 'clay', 978],
  ['家庭药箱清单：只留这四类就够', '陈药师', 'doctor-chen', 'parcel', 'leaf', 7340],
  ['一杯好茶，安顿一个下午', '远山', 'man-yuanshan', 'tea', 'leaf', 655],
  ['体检报告上的箭头，哪些不用慌', '李医生', 'doctor-li', 'heart', 'sea', 3904],
  ['膝盖响就是关节老化吗', '周康复师', 'man-zhou', 'sport', 'slate', 2871, true],
  ['吃钙片前先搞懂这三件事', '陈药师', 'doctor-chen', 'doctor', 'coral', 1996],
  ['孩子不爱吃饭，先别急着买药', '豆豆爸', 'man-doudou', 'family', 'amber', 2450],
  ['春天花粉过敏，出门前做好这些', '晴天', 'woman-qingtian', 'tea', 'plum', 1533],
  ['高血压的人能不能运动', '李医生', 'doctor-li', 'heart', 'rose', 4087, true],
  ['十块钱的早餐也能营养均衡', '苏苏的厨房', 'woman-susu', 'food', 'leaf', 3120],
  ['午睡超过四十分钟反而更累', '南风', 'woman-nanfeng', 'sleep', 'sea', 1274],
  ['当归、黄芪怎么挑才不踩坑', '云岫本草', 'man-yunxiu', 'herbs', 'amber', 869],
  ['糖尿病人的水果清单', '营养师小禾', 'woman-xiaohe', 'food', 'coral', 5230],
  ['陪爸妈看病，提前准备这张纸', '远山', 'man-yuanshan', 'elders', 'wine', 8012],
  ['跑步前后各拉伸五分钟', '阿May', 'woman-may', 'sport', 'teal', 1688, true],
  ['药过期了怎么扔才安全', '陈药师', 'doctor-chen', 'parcel', 'indigo', 2339],
  ['冬天手脚冰凉，试试泡脚加这一味', '云岫本草', 'man-yunxiu', 'herbs', 'wine', 3765],
  ['熬夜之后怎么补救', '营养师小禾', 'woman-xiaohe', 'tea', 'indigo', 4419],
]

/**
 * Heights go round by position: the fifth row has i = 4, so it gets id 5 and, as 4 % 3 is 1, a
 * cover 480 high.
 */
export const works: Work[] = samples.map(([title, author, avatar, subject, tone, likes, isVideo = false], i) => ({
  id: i + 1,
  title,
  author,
  avatar: `/pictures/avatar/${avatar}.svg`,
  cover: illustration(subject, tone, { width: 360, height: [420, 480, 380][i % 3] }),
  isVideo,
  likes,
}))

/**
 * Videos and articles open on different pages, but both receive the id as articleId.
 */
export const workLink = ({ id, isVideo }: Work) =>
  isVideo
    ? `/pages/healthScience/healthVideo/healthVideo?articleId=${id}`
    : `/pages/healthScience/healthArticle/healthArticle?articleId=${id}`
