/*
 * Draws household scenes as SVG text by joining shapes, with the shadow first. Later shapes cover
 * earlier ones, so the order of the terms is part of each drawing. Heights are negative because y
 * grows downwards from the origin. The colour passed in is shaded with lighter and darker and so
 * must be #rrggbb, and fades belong to the sketch passed in.
 */
import { darker, lighter } from './colours'
import { at, circle, ellipse, line, path, rect, tag, type Sketch } from './sketch'
import { shadow, sprig } from './things'

/** Things of every day. Each stands on its origin, about 200 high. */

const steam = (x: number, y: number) =>
  line(`M${x} ${y}q-14 -20 0 -40t0 -38`, '#ffffff', 8, { opacity: 0.75 })

/**
 * The handle bar comes before the body, which leaves 36 of it showing on either side. The rows of
 * bits in the soup mix numbers and text, hence Number and String to settle the types.
 */
export const soupPot = (sketch: Sketch, colour: string) =>
  shadow(300) +
  steam(-40, -172) +
  steam(10, -184) +
  steam(58, -172) +
  rect(-160, -112, 320, 26, darker(colour, 0.2), { rx: 13 }) +
  path('M-124 -130H124V-44q0 46 -46 46H-78q-46 0 -46 -46Z', sketch.fade(lighter(colour, 0.34), darker(colour, 0.08), [0, 0, 1, 0])) +
  ellipse(0, -130, 124, 26, lighter(colour, 0.7)) +
  ellipse(0, -128, 108, 19, '#f6d28b') +
  [[-58, -132, '#fff8e6'], [-14, -122, '#fff8e6'], [44, -134, '#e8553d'], [76, -126, '#fff8e6'], [14, -138, '#e8553d']]
    .map(([x, y, fill]) => ellipse(Number(x), Number(y), 15, 8, String(fill)))
    .join('')

/**
 * The plate sits 50 left of the origin to leave room for the glass.
 */
export const breakfast = (sketch: Sketch, colour: string) =>
  shadow(360) +
  ellipse(-50, -26, 150, 40, '#ffffff') +
  ellipse(-50, -32, 126, 30, lighter(colour, 0.86)) +
  path('M-140 -36C-144 -66 -96 -74 -70 -60C-40 -72 -14 -52 -24 -34C-34 -14 -132 -12 -140 -36Z', '#fffdf6') +
  circle(-82, -46, 19, '#f8b733') +
  circle(-88, -52, 5, '#fff', { opacity: 0.7 }) +
  [0, 1, 2].map((i) => circle(10 + i * 25, -44 - (i % 2) * 10, 15, i % 2 ? '#e8553d' : '#f06a4c')).join('') +
  sprig(26, -56, 0.26, '#5fae5a', 40) +
  path('M100 -178H176L166 -6q-1 8 -9 8H119q-8 0 -9 -8Z', sketch.fade('#ffffff', '#e3edf3', [0, 0, 1, 0])) +
  path('M104 -132H172L164 -12H112Z', '#fffaf0') +
  ellipse(138, -132, 34, 7, '#ffffff')

/**
 * The bowl is painted after its contents and hides what lies below its edge at -104. Each strand
 * is a wave 80 wide starting 40 after the last, so its visible upper half ends where the next
 * begins.
 */
export const noodles = (sketch: Sketch, colour: string) =>
  shadow(290) +
  steam(-30, -156) +
  steam(34, -160) +
  ellipse(0, -104, 132, 28, '#f9e2b0') +
  [-84, -44, -4, 36, 76].map((x) => line(`M${x - 26} -104q20 -22 40 0t40 0`, '#efc672', 7)).join('') +
  path('M-96 -116C-88 -150 -34 -150 -28 -116Z', '#6bb04a') +
  ellipse(36, -116, 34, 19, '#fffdf6') +
  circle(36, -118, 12, '#f8b733') +
  path('M-136 -104H136Q126 2 46 2H-46Q-126 2 -136 -104Z', sketch.fade(lighter(colour, 0.3), darker(colour, 0.1), [0, 0, 1, 0.4])) +
  line('M-118 -74Q0 -46 118 -74', '#ffffff', 6, { opacity: 0.55 }) +
  line('M96 -214L40 -108M124 -206L60 -104', '#b98350', 8)

/**
 * The white sole overlaps the upper by 6 and hides its lower edge.
 */
const shoe = (sketch: Sketch, colour: string) =>
  path('M-92 -14V-78q0 -14 14 -14h26q10 26 40 34q58 14 90 30q16 8 14 24Z', sketch.fade(lighter(colour, 0.3), darker(colour, 0.08))) +
  path('M-96 -20H94q4 22 -10 22H-84q-14 0 -12 -22Z', '#ffffff') +
  line('M-40 -56l14 -14M-18 -47l14 -14M6 -40l14 -13', '#ffffff', 7) +
  line('M-80 -48q22 12 52 10', '#ffffff', 6, { opacity: 0.6 })

/**
 * The rear shoe goes first so that the front one covers part of it.
 */
export const shoes = (sketch: Sketch, colour: string) =>
  shadow(320) + at(-46, -18, 1, shoe(sketch, lighter(colour, 0.16))) + at(44, 4, 1.08, shoe(sketch, colour))

/**
 * Petals are turned about the origin in steps of 72 degrees; each touches it with its lower tip,
 * and the disc, drawn last, covers the place where they meet.
 */
const blossom = (x: number, y: number, size: number, colour: string) =>
  at(
    x,
    y,
    size,
    [0, 72, 144, 216, 288].map((turn) => tag('g', { transform: `rotate(${turn})` }, ellipse(0, -21, 14, 21, colour))).join(''),
    circle(0, 0, 11, '#f8c94a'),
  )

/**
 * The stems start at -80, inside the vase that is painted over them. Their tips and the blossoms
 * are separate numbers, so moving one means moving the other.
 */
export const flowers = (sketch: Sketch, colour: string) =>
  shadow(180) +
  line('M0 -80Q-20 -170 -62 -214M0 -80Q4 -190 8 -262M0 -80Q30 -160 74 -200', '#5c9c57', 7) +
  sprig(-8, -86, 0.4, '#7cc072', -38) +
  sprig(10, -86, 0.4, '#6bb04a', 42) +
  blossom(-66, -222, 1.1, lighter(colour, 0.45)) +
  blossom(8, -272, 1.3, '#ffffff') +
  blossom(80, -208, 1.05, lighter(colour, 0.3)) +
  path('M-46 -104H46L34 -6q-2 8 -10 8H-24q-8 0 -10 -8Z', sketch.fade('#ffffff', lighter(colour, 0.6), [0, 0, 1, 0])) +
  [[-124, -250], [-108, -160], [130, -262], [116, -148], [-30, -316], [60, -310]].map(([x, y]) => circle(x, y, 5, '#f8c94a', { opacity: 0.8 })).join('')

/**
 * The pages mirror each other around x = -50, and so do their lines of text: -152 to -70 on the
 * left answers 52 to -30 on the right.
 */
export const reading = (sketch: Sketch, colour: string) =>
  shadow(330) +
  path('M116 -232L70 -150H178L140 -232Z', sketch.fade('#ffe9a8', '#f8c94a')) +
  ellipse(124, -118, 110, 42, '#fff3c4', { opacity: 0.45 }) +
  rect(120, -150, 9, 138, darker(colour, 0.3)) +
  ellipse(124, -8, 42, 10, darker(colour, 0.3)) +
  path('M-176 -96Q-110 -122 -50 -92V-4Q-110 -32 -176 -10Z', sketch.fade('#ffffff', '#ece6da', [1, 0, 0, 0])) +
  path('M76 -96Q10 -122 -50 -92V-4Q10 -32 76 -10Z', sketch.fade('#ffffff', '#ece6da', [0, 0, 1, 0])) +
  [0, 1, 2].map((i) => line(`M-152 ${-82 + i * 20}Q-110 ${-94 + i * 20} -70 ${-78 + i * 20}M-30 ${-78 + i * 20}Q10 ${-94 + i * 20} 52 ${-82 + i * 20}`, lighter(colour, 0.5), 5)).join('') +
  path('M-22 -98V-44L-12 -54L-2 -46V-104Z', colour)

/**
 * Legs go before tub and water, which hide the feet; two paler ovals at the same x as the legs
 * mark where they enter.
 */
export const footbath = (sketch: Sketch, colour: string) =>
  shadow(330) +
  steam(-76, -132) +
  steam(78, -132) +
  [-34, 34].map((x) => path(`M${x - 20} -240V-104q0 18 20 18t20 -18V-240Z`, '#ffd9bf')).join('') +
  rect(-60, -250, 52, 44, lighter(colour, 0.2), { rx: 10 }) +
  rect(8, -250, 52, 44, lighter(colour, 0.2), { rx: 10 }) +
  path('M-150 -104H150L122 -10q-4 12 -16 12H-106q-12 0 -16 -12Z', sketch.fade('#dca873', '#b27a45', [0, 0, 1, 0])) +
  ellipse(0, -104, 150, 26, '#c98f58') +
  ellipse(0, -102, 134, 19, '#9fd8dd') +
  [-34, 34].map((x) => ellipse(x, -104, 27, 9, '#c8ebee')).join('') +
  line('M-138 -62Q0 -34 138 -62', '#8a5a30', 6, { opacity: 0.6 }) +
  [[-86, -102], [-2, -92], [88, -104]].map(([x, y]) => ellipse(x, y, 12, 5, '#5fae5a')).join('')
