/*
 * Hangs four drawings for the recruitment campaign: an animated head, the three steps, a square
 * picture for sharing and a poster. Each is built in a callback from the same shape helpers, and
 * the motion is SVG animation written as plain markup. Head and share picture repeat the same
 * title, colours and family subject, so a change of look has to be made in both.
 */
import { drawingAt, hang } from '../pictures/gallery'
import { drawSubject } from '../pictures/scenes'
import { at, circle, ellipse, path, rect, Sketch, words } from '../pictures/sketch'
import { topicPoster } from '../pictures/topicPoster'

/**
 * Turns about 375 520, the point where the rays meet. It belongs on the group around them, since
 * an animated transform on a ray itself would replace that ray's own rotation.
 */
const turning = '<animateTransform attributeName="transform" type="rotate" from="0 375 520" to="360 375 520" dur="40s" repeatCount="indefinite"/>'
/**
 * The values end where they began, 22 units up and back, so the loop has no jump.
 */
const floating = (x: number, y: number, seconds: number, drawn: string) =>
  `<g><animateTransform attributeName="transform" type="translate" values="${x} ${y};${x} ${y - 22};${x} ${y}" dur="${seconds}s" repeatCount="indefinite"/>${drawn}</g>`

const coin = (size: number) =>
  at(
    0,
    0,
    size,
    circle(0, 0, 34, '#ffc94f'),
    circle(0, 0, 25, 'none', { stroke: '#f2a52c', 'stroke-width': 4 }),
    words(0, 12, '￥', { size: 32, weight: 800, fill: '#e58a1c', anchor: 'middle' }),
  )

/** The app knows these addresses from its settings. */
hang('recruitment', 'head', () => {
  const sketch = new Sketch()
  // Twelve triangles with their tip at the centre, 30 degrees apart, fill the circle: the last one
  // stands at 330.
  const rays = Array.from({ length: 12 }, (_, i) =>
    path('M375 520L300 -500H450Z', '#fff', { opacity: 0.08, transform: `rotate(${i * 30} 375 520)` }),
  )
  // Later shapes cover earlier ones: the strip from 786 to 860 hides the lower end of the family
  // drawing, and the coins float above everything.
  return sketch.finish(
    750,
    860,
    rect(0, 0, 750, 860, sketch.fade('#f2452f', '#ff9a5c')),
    `<g>${turning}${rays.join('')}</g>`,
    words(375, 270, '全民推广季', { size: 104, weight: 800, fill: '#fff', anchor: 'middle' }),
    rect(150, 306, 450, 62, '#ffe1a8', { rx: 31 }),
    words(375, 349, '分享健康好物 人人都有收益', { size: 31, weight: 700, fill: '#c93a1c', anchor: 'middle', within: 400 }),
    ellipse(375, 830, 560, 150, '#ffe9d6'),
    at(375, 790, 1.2, drawSubject(sketch, 'family', '#f0694a')),
    rect(0, 786, 750, 74, '#ffe9d6'),
    floating(96, 480, 3, coin(1.2)),
    floating(660, 450, 4, coin(0.9)),
    floating(640, 620, 3.4, coin(1.4)),
    floating(110, 660, 4.4, coin(0.8)),
  )
})

/**
 * The percentage is fixed text. commissionOn takes its rate from rates[0], so a change there does
 * not reach this picture.
 */
const steps = [
  ['申请成为推广员', '不收费用 一分钟完成'],
  ['把好物分享给好友', '商品、海报都可以分享'],
  ['好友收货 奖励到账', '商品实付金额的6%归您'],
]

// Cards are 172 high and start every 200, leaving gaps of 28; the third runs from 530 to 702.
// Their ripples start 0.6 s apart.
hang('recruitment', 'steps', () =>
  new Sketch().finish(
    750,
    760,
    rect(0, 0, 750, 760, '#ffe9d6'),
    words(375, 84, '三步开始推广', { size: 46, weight: 800, fill: '#c93a1c', anchor: 'middle' }),
    ...steps.map(([title, text], i) =>
      at(
        40,
        130 + i * 200,
        1,
        rect(0, 0, 670, 172, '#fff', { rx: 28 }),
        circle(92, 86, 46, '#f2573a'),
        `<circle cx="92" cy="86" r="46" fill="none" stroke="#f2573a" stroke-width="4"><animate attributeName="r" values="46;62" dur="2s" begin="${i * 0.6}s" repeatCount="indefinite"/><animate attributeName="opacity" values="0.6;0" dur="2s" begin="${i * 0.6}s" repeatCount="indefinite"/></circle>`,
        words(92, 104, String(i + 1), { size: 50, weight: 800, fill: '#fff', anchor: 'middle' }),
        words(176, 80, title, { size: 36, weight: 700, fill: '#3b2a24' }),
        words(176, 126, text, { size: 27, fill: '#9b7f74' }),
      ),
    ),
  ),
)

hang('recruitment', 'share', () => {
  const sketch = new Sketch()
  return sketch.finish(
    400,
    400,
    rect(0, 0, 400, 400, sketch.fade('#f2452f', '#ff9a5c')),
    words(200, 92, '全民推广季', { size: 54, weight: 800, fill: '#fff', anchor: 'middle' }),
    at(200, 390, 0.72, drawSubject(sketch, 'family', '#f0694a')),
  )
})

// topicPoster gives an address, and drawingAt fetches the drawing behind it. The assertion relies
// on that address being known by then.
hang('recruitment', 'poster', () =>
  drawingAt(
    topicPoster({
      title: '全民推广季开启啦',
      desc: '加入推广计划，分享健康好物就有收益',
      link: 'https://jihe.example/site/#/pages/myPromotion/activityPage/index',
      invitation: '长按识别，成为推广员',
      from: '霁禾健康 · 全民推广',
      subject: 'family',
      tone: 'coral',
    }),
  )!,
)
