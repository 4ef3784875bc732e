import { darker } from '../../sandbox/pictures/colours'
import { rect, tag, widthOf, words } from '../../sandbox/pictures/sketch'

const seen = (opacity: number, ...children: string[]) => (opacity > 0.01 ? tag('g', { opacity }, ...children) : '')

/** The film's name; it stands below whatever a player lays over the upper edge. */
export const heading = (width: number, y: number, title: string, ink: string, size = 54) =>
  words(width / 2, y, title, { size, weight: 800, fill: ink, anchor: 'middle', within: width * 0.86 })

/** A line on a light pill, centred at x. */
export function caption(x: number, y: number, text: string, colour: string, opacity = 1, size = 30) {
  const width = widthOf(text, size) + size * 1.6
  return seen(
    opacity,
    rect(x - width / 2, y - size * 1.32, width, size * 1.95, '#ffffff', { rx: size, 'fill-opacity': 0.92 }),
    words(x, y, text, { size, weight: 700, fill: darker(colour, 0.3), anchor: 'middle' }),
  )
}

export { seen }
