/*
 * Hands twelve drawings to hang while the module loads, three for each of four colours. Nothing is
 * exported, so it has to be imported for this effect.
 */
import { lighter } from './colours'
import { hang } from './gallery'
import { circle, path, rect, Sketch } from './sketch'

/** Pictures around sets of medicines: of the whole block, of a card in it, and of the button that leads to all. */

const colours = ['#e8402f', '#2b7ed9', '#ff7722', '#09a190']

/**
 * Drawn around its own middle, so that it turns in place; the white shape lightens the half to the
 * right.
 */
const pill = (x: number, y: number, turn: number, colour: string) =>
  `<g transform="translate(${x} ${y}) rotate(${turn})" opacity="0.16">${rect(-46, -18, 92, 36, colour, { rx: 18 })}${path('M0 -18H28a18 18 0 0 1 0 36H0Z', '#fff', { opacity: 0.6 })}</g>`

colours.forEach((colour, i) => {
  // The place in colours becomes part of the name, as in block-1, so putting a colour in between
  // renames those after it.
  const drawing = (part: string, width: number, height: number, draw: (sketch: Sketch) => string) =>
    hang('set', `${part}-${i + 1}`, () => {
      const sketch = new Sketch()
      return sketch.finish(width, height, draw(sketch))
    })

  drawing('block', 702, 200, () => circle(640, 10, 130, '#fff', { opacity: 0.35 }) + pill(420, 44, -24, colour) + pill(500, 92, 18, colour))
  drawing('card', 662, 300, (sketch) => rect(0, 0, 662, 300, '#fff', { rx: 20 }) + rect(0, 0, 662, 90, sketch.fade(lighter(colour, 0.9), '#ffffff'), { rx: 20 }))
  drawing('more', 136, 48, () => rect(1, 1, 134, 46, '#fff', { rx: 23, opacity: 0.75, stroke: colour, 'stroke-width': 1.5 }))
})
