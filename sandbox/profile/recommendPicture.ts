/*
 * Draws the picture above the recommendations: a phone showing four coloured cards in front of a
 * landscape, with a pot, a heart and a speech bubble around it. Importing the module is enough to
 * hang it; the drawing is done in the callback.
 */
import { lighter, tones } from '../pictures/colours'
import { hang } from '../pictures/gallery'
import { landscape } from '../pictures/scenes'
import { at, rect, Sketch } from '../pictures/sketch'
import { bigHeart, bubble, phone, pot } from '../pictures/things'

const WIDTH = 750
const HEIGHT = 400

const card = (x: number, y: number, colour: string) =>
  rect(x, y, 98, 112, '#fff', { rx: 14 }) +
  rect(x + 10, y + 10, 78, 62, lighter(colour, 0.55), { rx: 10 }) +
  rect(x + 10, y + 84, 52, 10, lighter(colour, 0.7), { rx: 5 })

/** The app knows this address from its settings. */
hang('recommendation', 'heading', () => {
  const sketch = new Sketch()
  const { leaf, amber, coral, sea } = tones
  // Two columns and two rows: i = 3 gives x = 6 and y = -460 + 1 * 124 = -336.
  const cards = [leaf, amber, coral, sea].map(({ main }, i) =>
    card(i % 2 ? 6 : -104, -460 + Math.floor(i / 2) * 124, main),
  )
  return sketch.finish(
    WIDTH,
    HEIGHT,
    landscape(sketch, WIDTH, HEIGHT, leaf.main),
    at(375, 560, 0.92, phone(sketch, leaf.main, ...cards)),
    at(190, 330, 0.85, pot(sketch, '#e0a872', '#4da564')),
    at(568, 300, 0.5, bigHeart(sketch, coral.main)),
    bubble(500, 84, '为您精选', '#ffffff', leaf.main),
  )
})
