/*
 * Draws a standing person as SVG text from looks and a pose. Joints are worked out from the hips
 * outwards, so whatever moves the hips carries legs, trunk, arms and head along. The head comes
 * from the portrait drawing, and the parts are joined from back to front.
 */
import { darker } from '../../sandbox/pictures/colours'
import { person, type Looks } from '../../sandbox/pictures/people'
import { circle, ellipse, line, path, rect, tag, type Sketch } from '../../sandbox/pictures/sketch'

/** Degrees from hanging down; positive ones turn to the right of the picture. */
type Limb = [upper: number, lower: number]

interface Pose {
  arms: [left: Limb, right: Limb]
  legs?: [left: Limb, right: Limb]
  lean?: number
  /** How far the hips come down. */
  sink?: number
}

export interface Wearer extends Looks {
  seed: string
  skin: string
  clothes: string
  trousers: string
}

type Point = [x: number, y: number]

/**
 * Zero degrees points down because y grows downwards: 90 gives [x + length, y], and 180 goes
 * straight up.
 */
const reach = ([x, y]: Point, length: number, degrees: number): Point => {
  const angle = (degrees * Math.PI) / 180
  return [x + length * Math.sin(angle), y + length * Math.cos(angle)]
}

const bone = ([x1, y1]: Point, [x2, y2]: Point, colour: string, width: number) =>
  line(`M${x1.toFixed(1)} ${y1.toFixed(1)}L${x2.toFixed(1)} ${y2.toFixed(1)}`, colour, width)

/** A whole person who stands on the line y = 0, about 440 high. */
export function figure(sketch: Sketch, { seed, skin, trousers, ...looks }: Wearer, pose: Pose): string {
  const { arms, legs = [[-5, 0], [5, 0]], lean = 0, sink = 0 } = pose
  const hips: Point = [0, sink - 184]
  const neck = reach(hips, 140, 180 - lean)

  // Both angles count from the vertical, not from each other, so equal ones make a straight leg.
  // The foot follows from the hip: a pose that sinks without bending the legs lowers the feet too.
  const leg = (side: number, [thigh, shin]: Limb, colour: string) => {
    const hip: Point = [hips[0] + side * 17, hips[1]]
    const knee = reach(hip, 88, thigh)
    const foot = reach(knee, 84, shin)
    return bone(hip, knee, colour, 34) + bone(knee, foot, colour, 28) + ellipse(foot[0] + 7, foot[1] + 8, 23, 11, '#ffffff')
  }
  const arm = (side: number, [upper, lower]: Limb) => {
    const turn = (lean * Math.PI) / 180
    const shoulder: Point = [neck[0] + side * 37 * Math.cos(turn), neck[1] + 16 + side * 37 * Math.sin(turn)]
    const elbow = reach(shoulder, 66, upper)
    const hand = reach(elbow, 62, lower)
    return bone(elbow, hand, skin, 19) + circle(hand[0], hand[1], 13, skin) + bone(shoulder, elbow, looks.clothes, 27)
  }

  // Read the transform from the right: the portrait's point (100, 150) becomes the origin, is
  // scaled and tilted, then lands at the neck. The clip drops what lies below 149, where the trunk
  // drawn here takes over.
  const head = tag(
    'g',
    { transform: `translate(${neck[0]} ${neck[1] + 4}) rotate(${lean * 0.7}) scale(0.86) translate(-100 -150)` },
    tag('g', { 'clip-path': sketch.clip(rect(0, 0, 200, 149, '#000')) }, person(sketch, seed, { ...looks, skin })),
  )
  const body = tag(
    'g',
    { transform: `translate(${hips[0]} ${hips[1]}) rotate(${lean})` },
    path('M-34 8L-47 -112Q-44 -140 -18 -142H18Q44 -140 47 -112L34 8Q0 20 -34 8Z', looks.clothes),
    path('M-18 -142Q0 -124 18 -142Z', darker(looks.clothes, 0.2)),
  )
  // Later parts cover earlier ones: the left arm passes behind the trunk, the right one in front.
  return [
    ellipse(0, 10, 92, 12, '#0b1f2a', { opacity: 0.13 }),
    leg(-1, legs[0], darker(trousers, 0.12)),
    leg(1, legs[1], trousers),
    arm(-1, arms[0]),
    body,
    head,
    arm(1, arms[1]),
  ].join('')
}
