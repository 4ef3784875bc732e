/**
 * Writes SVG as plain strings: small functions make one element each, and all of them go through
 * tag, which escapes and rounds what it is given. Lettering is measured by a rough estimate, since
 * no font is at hand while the markup is made. A Sketch gathers the gradients and clips of one
 * picture; its methods return references to use as a fill, and finish writes the definitions
 * together with the body. One sketch therefore belongs to one picture, and finish comes after its
 * parts are drawn.
 */
type Attributes = Record<string, string | number | undefined>

const escapes: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' }

/**
 * One pass over the text, so the & of a new &lt; is not escaped again. Used for attributes as
 * well, which is why quotes are included.
 */
const escapeText = (text: string) => text.replace(/[&<>"]/g, (sign) => escapes[sign])

const rounded = (value: string | number) =>
  typeof value === 'number' ? Math.round(value * 100) / 100 : escapeText(value)

/** One element, its children as finished markup. */
export function tag(name: string, attributes: Attributes, ...children: string[]): string {
  // Undefined values are dropped, so optional settings can be passed on without a check; 0 is
  // written.
  const written = Object.entries(attributes)
    .filter(([, value]) => value !== undefined)
    .map(([key, value]) => ` ${key}="${rounded(value!)}"`)
    .join('')
  return children.length ? `<${name}${written}>${children.join('')}</${name}>` : `<${name}${written}/>`
}

/**
 * As in the other shapes, rest is spread last and can replace what stands before it.
 */
export const rect = (x: number, y: number, width: number, height: number, fill: string, rest: Attributes = {}) =>
  tag('rect', { x, y, width, height, fill, ...rest })
export const circle = (cx: number, cy: number, r: number, fill: string, rest: Attributes = {}) =>
  tag('circle', { cx, cy, r, fill, ...rest })
export const ellipse = (cx: number, cy: number, rx: number, ry: number, fill: string, rest: Attributes = {}) =>
  tag('ellipse', { cx, cy, rx, ry, fill, ...rest })
export const path = (d: string, fill: string, rest: Attributes = {}) => tag('path', { d, fill, ...rest })
export const line = (d: string, stroke: string, width: number, rest: Attributes = {}) =>
  tag('path', {
    d,
    fill: 'none',
    stroke,
    'stroke-width': width,
    'stroke-linecap': 'round',
    'stroke-linejoin': 'round',
    ...rest,
  })
/**
 * Scales the children around their own origin and then moves that origin to x, y: at(10, 20, 2)
 * takes a point (5, 5) to (20, 30). The numbers are rounded here because tag leaves those inside a
 * string alone.
 */
export const at = (x: number, y: number, scale: number, ...children: string[]) =>
  tag(
    'g',
    { transform: `translate(${Math.round(x * 100) / 100} ${Math.round(y * 100) / 100}) scale(${scale})` },
    ...children,
  )

/** Begins with the one that `font/` holds for pictures painted here. */
const FONT = "Pictures,'PingFang SC','HarmonyOS Sans SC','Noto Sans CJK SC','Microsoft YaHei',sans-serif"

/**
 * Attributes beyond those named here, such as opacity, go to the text element as they are.
 */
interface Lettering extends Attributes {
  size: number
  fill?: string
  weight?: number
  anchor?: 'start' | 'middle' | 'end'
  /** The text is squeezed rather than wider than this. */
  within?: number
}

/** Chinese signs are as wide as high, others about half. */
export const widthOf = (text: string, size: number) =>
  [...text].reduce((sum, sign) => sum + (sign.charCodeAt(0) > 0x2e80 ? 1 : 0.58), 0) * size

/** Chinese text breaks anywhere, but no line begins with a closing sign. */
export function linesOf(text: string, width: number, size: number): string[] {
  const broken = ['']
  for (const sign of text) {
    const last = broken.at(-1)!
    // At a width of 560 and a size of 22, 25 Chinese signs take 550 and fit, while the 26th starts
    // a new line. A closing sign stays on the full line and may hang over the width.
    if (widthOf(last + sign, size) > width && !/[，。、；：！？）]/.test(sign)) broken.push(sign)
    else broken[broken.length - 1] = last + sign
  }
  return broken
}

export function words(x: number, y: number, text: string, lettering: Lettering): string {
  // The gap is taken out of rest, so it reaches the element only as dx: four signs with a gap of 4
  // get 0 4 4 4.
  const { size, fill, weight, anchor, within, 'letter-spacing': gap, ...rest } = lettering
  // Shrinks the font and never enlarges it: ten Chinese signs at 104 are 1040 wide, so within 640
  // they are set at 64. The floor of 1 avoids a division by zero for an empty text.
  const fitted = within ? Math.min(size, (size * within) / Math.max(1, widthOf(text, size))) : size
  return tag(
    'text',
    {
      x,
      y,
      // Not every painter knows letter-spacing.
      dx: gap && Array.from(text, (_, i) => i && gap).join(' '),
      fill,
      'font-size': fitted,
      'font-weight': weight,
      'text-anchor': anchor,
      'font-family': FONT,
      ...rest,
    },
    escapeText(text),
  )
}

/** No phone shows more. */
const WIDEST = 800

type Stop = [offset: number, colour: string, opacity?: number]

/** Collects the gradients and clips of one picture while its parts are drawn. */
export class Sketch {
  /**
   * Keyed by the markup without its id, so that equal definitions can be found again.
   */
  private readonly defs = new Map<string, { id: string; markup: string }>()

  /** A fill along a line, in parts of the painted shape's box. */
  shade(stops: Stop[], [x1, y1, x2, y2] = [0, 0, 0, 1]) {
    return this.define('linearGradient', { x1, y1, x2, y2 }, stops.map(stop))
  }

  /** The same from one colour to another. */
  fade(from: string, to: string, along?: [x1: number, y1: number, x2: number, y2: number]) {
    // Without along, the default of shade applies, from top to bottom.
    return this.shade([[0, from], [1, to]], along)
  }

  glow(stops: Stop[], [cx, cy, r] = [0.5, 0.5, 0.5]) {
    return this.define('radialGradient', { cx, cy, r }, stops.map(stop))
  }

  clip(shape: string) {
    return this.define('clipPath', {}, [shape])
  }

  finish(width: number, height: number, ...body: string[]) {
    // Only the outer size shrinks, while the body keeps its coordinates through the viewBox: 1600
    // by 900 becomes 800 by 450. Parts drawn among the arguments are evaluated before this runs,
    // so their definitions are already there.
    const scale = Math.min(1, WIDEST / width)
    return tag(
      'svg',
      {
        xmlns: 'http://www.w3.org/2000/svg',
        width: width * scale,
        height: Math.round(height * scale),
        viewBox: `0 0 ${width} ${height}`,
        preserveAspectRatio: 'none',
      },
      tag('defs', {}, ...[...this.defs.values()].map(({ markup }) => markup)),
      ...body,
    )
  }

  /**
   * Equal requests share one definition. Ids count up from d0 in each sketch, so they are unique
   * within one picture only.
   */
  private define(name: string, attributes: Attributes, children: string[]) {
    const key = tag(name, attributes, ...children)
    const known = this.defs.get(key)
    if (known) return `url(#${known.id})`
    const id = `d${this.defs.size}`
    this.defs.set(key, { id, markup: tag(name, { id, ...attributes }, ...children) })
    return `url(#${id})`
  }
}

/**
 * Stands below the class that uses it, which works because shade and glow run only after the
 * module has loaded.
 */
const stop = ([offset, colour, opacity]: Stop) => tag('stop', { offset, 'stop-color': colour, 'stop-opacity': opacity })
