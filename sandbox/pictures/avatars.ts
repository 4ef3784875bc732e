/*
 * Draws a 200 by 200 portrait from nothing but a name: its prefix decides about coat, hair and
 * headset, and chance, seeded with the name, picks the ground. Figure and ground share one Sketch,
 * which finish turns into the picture.
 */
import { chance } from './chance'
import { circle, line, rect, Sketch } from './sketch'
import { person } from './people'

const GROUNDS = [
  ['#d9f5ea', '#a9e3cd'],
  ['#e0edff', '#b4d0fb'],
  ['#fff0dc', '#fcd6a4'],
  ['#ffe6ea', '#fbbfca'],
  ['#ece7ff', '#c9bdf6'],
  ['#def5f7', '#abdfe4'],
] as const

/**
 * Placed for the 200 square and added after the person, so that it lies over the figure.
 */
const headset =
  line('M56 96C52 30 148 30 144 96', '#3b4a55', 6) +
  rect(49, 88, 14, 28, '#12a876', { rx: 7 }) +
  rect(137, 88, 14, 28, '#12a876', { rx: 7 }) +
  line('M144 112q-4 20 -26 20', '#3b4a55', 4) +
  circle(116, 132, 5, '#12a876')

/** A friendly face for any name, always the same one. `woman-…`, `man-…` and `doctor-…` say who it shall be. */
export function avatar(name: string): string {
  const sketch = new Sketch()
  // The extra word in the seed gives the ground its own sequence, apart from the one that picks
  // hair.
  const [light, strong] = chance(`ground ${name}`).pick(GROUNDS)
  const who =
    name === 'service'
      ? person(sketch, name, { hair: 'bun', clothes: '#12a876', glasses: false }) + headset
      : name.startsWith('doctor')
        ? person(sketch, name, { coat: true, clothes: '#2f7de1' })
        : name.startsWith('woman')
          ? person(sketch, name, { hair: chance(name).pick(['bob', 'long', 'bun']) })
          : name.startsWith('man')
            ? person(sketch, name, { hair: chance(name).pick(['short', 'parted', 'curls']) })
            : person(sketch, name)
  return sketch.finish(
    200,
    200,
    rect(0, 0, 200, 200, sketch.fade(light, strong)),
    who,
  )
}
