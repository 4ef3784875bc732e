import { lighter } from './colours'
import { drawSubject, type Subject } from './scenes'
import { at, path, type Sketch } from './sketch'
import { sprig } from './things'

/** Low hills on which a page ends, 750 x 150. */
export const drawPageFoot = (sketch: Sketch, colour: string, subject: Subject) => [
  path('M0 96C160 50 300 118 470 84S680 62 750 88V150H0Z', lighter(colour, 0.84)),
  path('M0 122C190 84 380 140 560 112S710 104 750 112V150H0Z', lighter(colour, 0.72)),
  sprig(96, 116, 0.4, lighter(colour, 0.4), -8),
  sprig(124, 120, 0.28, lighter(colour, 0.5), 14),
  at(640, 118, 0.16, drawSubject(sketch, subject, colour)),
]
