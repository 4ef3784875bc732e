/*
 * Supplies the works of the sport column, nav 7, as plain samples: films name their film, picture
 * works a scene and perhaps notes. The ids are shared with the other columns and with lists such
 * as the marks, where user 1002 likes 11, so they must stay unique and unchanged.
 */
import type { WorkSample } from '../sample'

/**
 * The texts are template literals that keep their inner line breaks. Their lines start at the
 * margin because indentation would become part of the text; only the outer ends are trimmed later.
 */
export const sportWorks: WorkSample[] = [
  {
    kind: 'film',
    id: 5,
    by: 2007,
    title: '晨起伸展一分钟，肩颈松一整天',
    film: 'stretch',
    nav: 7,
    topic: 11,
    likes: 4630,
    hoursAgo: 22,
    text: `起床后别急着看手机，先做这一分钟。
吸气，双手举高；呼气，慢慢放下，左右各弯一次腰。
动作要慢，拉到微微发紧就停，不要弹。手臂发麻、脖子一动就头晕的朋友先去看医生。`,
  },
  {
    kind: 'film',
    id: 11,
    by: 2010,
    title: '膝盖响别慌，先从饭后走一走开始',
    film: 'walking',
    nav: 7,
    topic: 22,
    likes: 2871,
    hoursAgo: 82,
    text: `膝盖响，但不疼、不肿、不卡住，多半是关节里的气泡或肌腱滑动，不等于老化。
饭后休息半小时再走，平路，穿软底鞋，从十分钟开始，每周加五分钟。
如果走路会疼、蹲下去起不来、膝盖肿了，先停下来，找康复科或骨科看看。`,
  },
  {
    kind: 'film',
    id: 21,
    by: 2007,
    title: '让眼睛歇一歇，上班族的二十秒',
    film: 'eyes',
    nav: 7,
    topic: 12,
    likes: 1688,
    hoursAgo: 136,
    text: `每看屏幕二十分钟，抬头看六米以外的地方二十秒。
闭上眼睛慢慢转一圈，再用力眨几下，让泪液铺匀。
眼前突然有很多黑点、闪光，或者一块看不见，当天就去眼科。`,
  },
  {
    kind: 'pictures',
    id: 27,
    by: 1001,
    title: '下班走路回家的第三十天',
    scene: ['walk', 'teal'],
    notes: [['一个月的账本', '单程3.2公里，四十分钟', '走了22天，下雨坐了4天车', '体重没变，裤子松了一点', '晚上十一点自己就困了']],
    nav: 7,
    topic: 8,
    likes: 64,
    hoursAgo: 72,
    text: `本来只是因为地铁太挤。

第一周脚后跟磨破，换了双鞋；第二周开始认识路上的猫；第四周发现，白天没想通的事，走着走着就想通了。

不为减肥，就是给一天画个句号。`,
  },
  {
    kind: 'pictures',
    id: 39,
    by: 1001,
    title: '只给老朋友看：体重秤上的小秘密',
    scene: ['sport', 'rose'],
    nav: 7,
    topic: 25,
    likes: 3,
    hoursAgo: 200,
    privacy: 1,
    text: `三个月，少了四斤，多了两个能一起散步的朋友。

数字不重要，写在这里，只是想谢谢你们。`,
  },
]
