import { darker, lighter, tones } from '../pictures/colours'
import { hang } from '../pictures/gallery'
import { at, circle, line, path, rect, Sketch, words } from '../pictures/sketch'
import { levels } from '../users/levels'

const signs = {
  toPay: ['M8 15H37a4 4 0 0 1 4 4V36a4 4 0 0 1 -4 4H12a5 5 0 0 1 -5 -5V13a5 5 0 0 1 5 -5H34V15', 'M41 23H33a4.5 4.5 0 0 0 0 9H41'],
  toShip: ['M24 6L40 14V34L24 42L8 34V14Z', 'M8 14L24 22L40 14M24 22V42M16 10L32 18'],
  toReceive: ['M9 34H5V11H28V34H19M28 19H36L43 26V34H40M28 34H30', 'M14 30a4.500 4.500 0 1 1 0 9a4.500 4.500 0 1 1 0 -9ZM35 30a4.500 4.500 0 1 1 0 9a4.500 4.500 0 1 1 0 -9Z'],
  completed: ['M17 9H12a4 4 0 0 0 -4 4V37a4 4 0 0 0 4 4H36a4 4 0 0 0 4 -4V13a4 4 0 0 0 -4 -4H31M17 6H31V13H17Z', 'M16 27L22 33L33 21'],
  afterSale: ['M9 17A17 17 0 1 1 7 26M8 7V17H18', 'M18 18L24 25L30 18M24 25V35M18 27H30'],
  favourites: ['M24 41C11 32 6 25 6 18A9.500 9.500 0 0 1 24 13A9.500 9.500 0 0 1 42 18C42 25 37 32 24 41Z', 'M13 18a4 4 0 0 1 4 -4'],
  shops: ['M8 24V37a4 4 0 0 0 4 4H36a4 4 0 0 0 4 -4V24M6 18L10 7H38L42 18a6 6 0 0 1 -12 0a6 6 0 0 1 -12 0a6 6 0 0 1 -12 0Z', 'M18 33q6 4 12 0'],
  seen: ['M24 7a17 17 0 1 1 0 34a17 17 0 1 1 0 -34Z', 'M24 15V25L31 29'],
}

/** Drawn with a dark and a green pen. */
export const sign = (name: keyof typeof signs) =>
  hang('sign', name, () => {
    const [body, detail] = signs[name]
    return new Sketch().finish(96, 96, at(0, 0, 2, line(body, '#2c3b36', 2.8), line(detail, '#0aa574', 2.8)))
  })

const metals = ['#8fa39b', '#8c9cb3', '#e0a437', '#6f7fe0']

export const levelBadge = (level: number) =>
  hang('level', String(level), () => {
    const sketch = new Sketch()
    const fill = sketch.shade([[0, lighter(metals[level], 0.5)], [1, metals[level]]])
    return sketch.finish(
      96,
      96,
      path('M10 30L30 46L48 16L66 46L86 30L78 78H18Z', fill, { stroke: '#fff', 'stroke-width': 4, 'stroke-linejoin': 'round' }),
      circle(48, 62, 7, '#fff', { opacity: 0.85 }),
    )
  })

const GOLD = '#f3d7a0'

/** The membership as a card, with a button at the right end. */
export const memberCard = (level: number) =>
  hang('member', `card-${level}`, () => {
    const sketch = new Sketch()
    const { name, rate } = levels[level]
    const [width, height] = [1420, 256]
    const advantage = rate < 10 ? `全场会员商品${rate}折` : '购物攒成长值，升级享会员价'
    return sketch.finish(
      width,
      height,
      rect(0, 0, width, height, sketch.shade([[0, '#4a4038'], [0.55, '#2c2622'], [1, '#1d1916']], [0, 0, 1, 0.4])),
      circle(1180, -60, 330, GOLD, { opacity: 0.06 }),
      circle(1180, -60, 220, GOLD, { opacity: 0.07 }),
      path('M64 96L104 132L140 72L176 132L216 96L200 186H80Z', sketch.shade([[0, '#fdeccb'], [1, '#d9a95a']])),
      words(264, 120, name, { size: 56, weight: 700, fill: GOLD }),
      words(264, 186, advantage, { size: 40, fill: darker(lighter(GOLD, 0.1), 0.18) }),
      rect(1104, 82, 268, 92, sketch.shade([[0, '#fbe6bd'], [1, '#e2b468']], [0, 0, 1, 0]), { rx: 46 }),
      words(1238, 143, level < levels.length - 1 ? '开通PLUS' : '查看权益', { size: 42, weight: 700, fill: '#5a3a12', anchor: 'middle' }),
    )
  })

/** Soft light for the header behind the user. */
export const headerLight = hang('centre', 'header-light', () => {
  const sketch = new Sketch()
  const { main } = tones.leaf
  return sketch.finish(
    750,
    560,
    circle(640, 60, 300, '#fff', { opacity: 0.08 }),
    circle(700, 20, 190, '#fff', { opacity: 0.1 }),
    circle(60, 420, 240, lighter(main, 0.4), { opacity: 0.16 }),
  )
})
