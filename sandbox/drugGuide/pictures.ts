/*
 * Draws the fixed pictures of the medicine guide and hangs them in the gallery under 'drugs' when
 * the module is loaded. Most go through picture, which hands a drawing function to the gallery and
 * wraps its parts in a finished sketch of the given size. The two medicine boxes are shared by the
 * head and the share picture through shelf.
 */
import { avatar } from '../pictures/avatars'
import { darker, lighter, tones } from '../pictures/colours'
import { drawingAt, hang } from '../pictures/gallery'
import { drawProduct, type GoodsLook } from '../pictures/goods'
import { drawPageFoot } from '../pictures/pageFoot'
import { banner, landscape } from '../pictures/scenes'
import { at, circle, path, rect, Sketch } from '../pictures/sketch'

/** The app knows these addresses from its settings. */
const picture = (name: string, width: number, height: number, draw: (sketch: Sketch) => string[]) =>
  hang('drugs', name, () => {
    // Drawing and finishing use the same sketch, so what fade registers on it ends up in the
    // picture that refers to it.
    const sketch = new Sketch()
    return sketch.finish(width, height, ...draw(sketch))
  })

const BLUE = '#467cfd'
const { main: green } = tones.leaf

const medicines: GoodsLook[] = [
  { shape: 'box', tone: 'sea', name: '布洛芬', brand: '霁禾' },
  { shape: 'box', tone: 'leaf', name: '感冒灵', brand: '霁禾' },
]
/**
 * The second box stands 300 to the right, 46 lower and at 0.86 of the size; scale then applies to
 * both.
 */
const shelf = (sketch: Sketch, x: number, y: number, scale: number) =>
  at(x, y, scale, ...medicines.map((look, i) => at(i * 300, i * 46, 1 - i * 0.14, drawProduct(sketch, look))))

picture('head', 750, 400, (sketch) => [
  rect(0, 0, 750, 400, sketch.fade('#5f93ff', '#3566ea', [0, 0, 1, 1])),
  circle(620, 210, 210, '#fff', { opacity: 0.09 }),
  circle(620, 210, 140, '#fff', { opacity: 0.1 }),
  circle(40, 420, 130, '#fff', { opacity: 0.07 }),
  shelf(sketch, 440, 158, 0.3),
])

picture('share', 400, 400, (sketch) => [landscape(sketch, 400, 400, BLUE), shelf(sketch, 20, 90, 0.44)])

picture('match', 702, 150, (sketch) => [
  rect(0, 0, 702, 150, sketch.fade('#dfe8ff', '#ffffff')),
  `<g transform="translate(610 54) rotate(-28)" opacity="0.5">${rect(-56, -22, 112, 44, '#fff', { rx: 22 })}${path('M0 -22H34a22 22 0 0 1 0 44H0Z', '#9db8ff')}</g>`,
  circle(520, 36, 12, '#fff', { opacity: 0.8 }),
])

picture('foot', 750, 150, (sketch) => drawPageFoot(sketch, green, 'parcel'))

// banner returns an address, so drawingAt fetches the drawing behind it, to hang it under a name
// of its own.
hang('drugs', 'consult', () =>
  drawingAt(banner({ title: '药师医生在线', subtitle: '说说哪里不舒服，帮您选对药', tone: 'teal', subject: 'doctor' }, 702, 160))!,
)

/** Breathes, to be seen. */
picture('doctor', 160, 160, () => {
  // The radius swells from 66 to 78 and back, staying inside the half width of 80; the white disc
  // of 64 covers the middle, so a ring is seen.
  const ring = `<animate attributeName="r" values="66;78;66" dur="2.4s" repeatCount="indefinite"/>`
  // Embedded as data, since an SVG shown as an image loads no outside files.
  const face = Buffer.from(avatar('doctor-chen')).toString('base64')
  return [
    `<circle cx="80" cy="80" r="70" fill="${lighter(BLUE, 0.6)}" opacity="0.6">${ring}</circle>`,
    circle(80, 80, 64, '#fff'),
    `<clipPath id="face"><circle cx="80" cy="80" r="59"/></clipPath>`,
    `<image href="data:image/svg+xml;base64,${face}" x="20" y="20" width="120" height="120" clip-path="url(#face)"/>`,
    circle(126, 126, 13, darker(green, 0.05), { stroke: '#fff', 'stroke-width': 5 }),
  ]
})
