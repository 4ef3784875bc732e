/*
 * Explains a bargain in pictures: four named steps with an arrow between neighbours, seven entries
 * in all. The arrow is one shared object, so changing it changes all three places.
 */
import type { BargainStep } from '../../../contract/records/bargain'
import { hang } from '../../pictures/gallery'
import { tileIcon } from '../../pictures/icons'
import { line, Sketch } from '../../pictures/sketch'

/**
 * Has no name, because the picture alone leads from step to step.
 */
const arrow: BargainStep = {
  url: hang('icon', 'next-step', () => new Sketch().finish(48, 48, line('M18 10L32 24L18 38', '#f0a58f', 5))),
}

/** How a bargain goes, in pictures. */
export const bargainSteps: BargainStep[] = [
  { name: '选择商品', url: tileIcon('gift', 'coral') },
  arrow,
  { name: '邀请好友', url: tileIcon('group', 'amber') },
  arrow,
  { name: '帮忙砍价', url: tileIcon('coupon', 'rose') },
  arrow,
  { name: '低价购买', url: tileIcon('coin', 'leaf') },
]
