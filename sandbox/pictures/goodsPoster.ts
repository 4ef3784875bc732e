/*
 * Composes a 750 by 1180 poster: the product picture on a white card, then title, help text, price
 * and a code for the link. The product is drawn into the same sketch as the poster, and the
 * arguments are painted in the order given.
 */
import { darker, lighter, tones } from './colours'
import { hang } from './gallery'
import { drawProduct, type GoodsLook } from './goods'
import { drawQrCode } from './qrCode'
import { at, circle, ellipse, rect, Sketch, widthOf, words } from './sketch'

interface Poster {
  look: GoodsLook
  title: string
  helps: string
  price: string
  /** Where the code leads. */
  link: string
}

/** Words over as many lines as they need, at most two. */
export function lines(text: string, size: number, within: number) {
  const signs = [...text]
  const fits = (count: number) => widthOf(signs.slice(0, count).join(''), size) <= within
  // Shortens from the full length until the signs fit, so text that fits at once comes back whole
  // as one line.
  let cut = signs.length
  while (cut > 0 && !fits(cut)) cut--
  if (cut === signs.length) return [text]
  const rest = signs.slice(cut)
  // The second line is held to one letter size less than the width, which leaves room for the
  // ellipsis. With signs 36 wide at size 36 and a width of 600, a text of 40 signs gives 16, then
  // 15 and the ellipsis.
  const end = rest.findIndex((_, i) => widthOf(rest.slice(0, i + 1).join(''), size) > within - size)
  return [signs.slice(0, cut).join(''), end < 0 ? rest.join('') : `${rest.slice(0, end).join('')}…`]
}

/** A goods with its price and a code, to be saved and passed on. */
export const goodsPoster = (poster: Poster) =>
  hang('poster', poster, () => {
    const { look, title, helps, price, link } = poster
    const sketch = new Sketch()
    const { main, accent } = tones[look.tone]
    // Title baselines fall at 766 and 814, clear of the help text at 868; a third line would
    // collide with it. A product drawn 600 wide is scaled to 540 and spans 105 to 645, centred on
    // the card.
    return sketch.finish(
      750,
      1180,
      rect(0, 0, 750, 1180, sketch.fade(lighter(main, 0.2), darker(main, 0.12))),
      circle(660, 90, 200, '#fff', { opacity: 0.08 }),
      words(48, 84, '霁禾健康', { size: 40, weight: 800, fill: '#fff' }),
      words(702, 82, '好药好生活', { size: 26, fill: '#fff', anchor: 'end', opacity: 0.9 }),
      rect(36, 120, 678, 1020, '#ffffff', { rx: 32 }),
      rect(60, 144, 630, 560, sketch.glow([[0, '#ffffff'], [1, lighter(main, 0.82)]], [0.5, 0.45, 0.7]), { rx: 22 }),
      ellipse(375, 640, 240, 30, lighter(main, 0.7)),
      at(105, 130, 0.9, drawProduct(sketch, look)),
      ...lines(title, 36, 600).map((line, i) => words(70, 766 + i * 48, line, { size: 36, weight: 700, fill: '#1f2d36' })),
      words(70, 868, helps, { size: 25, fill: '#7b8a94', within: 600 }),
      words(70, 962, '￥', { size: 36, weight: 700, fill: '#f0463c' }),
      words(106, 962, price, { size: 66, weight: 800, fill: '#f0463c' }),
      rect(70, 1000, 240, 52, accent, { rx: 26, opacity: 0.22 }),
      words(190, 1035, '长按识别 立即选购', { size: 24, weight: 600, fill: darker(main, 0.3), anchor: 'middle' }),
      words(70, 1096, '在霁禾健康发现了一个不错的商品', { size: 23, fill: '#9aa7af' }),
      drawQrCode(link, 486, 902, 194),
    )
  })
