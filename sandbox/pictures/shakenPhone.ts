/*
 * Builds a square picture of 640 by 640 from flat shapes, joined into one string in the order in
 * which they cover each other. The curves beside the phone mirror each other around x = 320, so an
 * x of 106 on the left answers to 534 on the right.
 */
import { at, circle, line, path, rect } from './sketch'
import { drawing } from './trimmings'

/**
 * Shared by ribbon and bow, so that they look like one band around the present.
 */
const GOLD = '#ffd36b'

/** A phone with a present on its screen, between two signs of motion. */
export const shakenPhone = drawing('shaken-phone', 640, 640, (sketch) =>
  [
    circle(320, 320, 300, '#fff', { opacity: 0.14 }),
    circle(320, 320, 236, '#fff', { opacity: 0.2 }),
    line('M106 214Q52 320 106 426M152 248Q116 320 152 392', '#fff', 16, { opacity: 0.85 }),
    line('M534 214Q588 320 534 426M488 248Q524 320 488 392', '#fff', 16, { opacity: 0.85 }),
    rect(206, 102, 228, 436, '#20343c', { rx: 40 }),
    rect(218, 114, 204, 412, sketch.shade([[0, '#fff6e2'], [1, '#ffe0b0']]), { rx: 30 }),
    rect(286, 126, 68, 14, '#20343c', { rx: 7 }),
    at(
      320,
      330,
      1,
      rect(-62, -22, 124, 96, sketch.shade([[0, '#ff7a59'], [1, '#ee4036']]), { rx: 10 }),
      rect(-74, -50, 148, 36, '#ff8f6c', { rx: 10 }),
      rect(-13, -50, 26, 124, GOLD),
      path('M0 -52C-16 -96 -66 -96 -60 -66C-56 -50 -24 -50 0 -52C24 -50 56 -50 60 -66C66 -96 16 -96 0 -52Z', GOLD),
      circle(0, -54, 11, '#f2ad35'),
    ),
    circle(258, 208, 9, '#ff8f6c'),
    circle(384, 226, 7, '#f2ad35'),
    circle(270, 452, 7, '#f2ad35'),
    circle(376, 468, 10, '#ff8f6c'),
  ].join(''),
)
