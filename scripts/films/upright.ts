/*
 * Draws the upright sample films, one exported function for each. Such a function takes a sketch
 * and a moment t, works out a few waves from t and returns the whole picture as SVG text, with
 * later pieces lying over earlier ones. Nothing is remembered between frames. Most movements run a
 * whole number of times a film or fade out before they jump, so that a repeated film shows no
 * seam; keep to that when changing a speed.
 */
import { darker, lighter, tones } from '../../sandbox/pictures/colours'
import { landscape } from '../../sandbox/pictures/scenes'
import { at, circle, ellipse, line, path, rect, tag, words, type Sketch } from '../../sandbox/pictures/sketch'
import { cloud, nightWindow, pillow, pot, sprig } from '../../sandbox/pictures/things'
import { person } from '../../sandbox/pictures/people'
import { figure, type Wearer } from './figure'
import { caption, heading, seen } from './lettering'
import { during, rise, swing, wave } from './motion'

/**
 * The layouts below count on this size, whereas the finished picture takes its size from the film
 * list, so the two have to change together.
 */
const WIDTH = 540
const HEIGHT = 960
const MIDDLE = WIDTH / 2

const girl: Wearer = { seed: 'lin', hair: 'bun', skin: '#ffd9bf', clothes: '#f0694a', trousers: '#3d5a73', glasses: false }
const elder: Wearer = { seed: 'zhou', hair: 'short', grey: true, skin: '#f7c9a8', clothes: '#5f93b3', trousers: '#f1ece0', glasses: false }
const walker: Wearer = { seed: 'tian', hair: 'parted', skin: '#ffe2cc', clothes: '#12a876', trousers: '#33434e', glasses: false }

/** Hills under a sky that leaves the heading room. */
const hills = (sketch: Sketch, colour: string) =>
  rect(0, 0, WIDTH, 220, lighter(colour, 0.62)) + at(0, 210, 1, landscape(sketch, WIDTH, HEIGHT - 210, colour))

/**
 * The arms go up twice, and the slower swing decides the side: at t = 0.25 `up` is 1 and the lean
 * is 13 degrees to the right, at 0.75 it is 13 to the left. With the arms down the lean is 0. The
 * two spans of a caption do not overlap, so their sum stays a valid opacity.
 */
export function stretch(sketch: Sketch, t: number) {
  const colour = tones.amber.main
  const up = wave(t, 2)
  const lean = swing(t, 1) * 13 * up
  return (
    hills(sketch, colour) +
    circle(120, 330 - 26 * wave(t), 62, '#ffd36b') +
    circle(120, 330 - 26 * wave(t), 92 + 8 * swing(t, 2), '#ffd36b', { opacity: 0.25 }) +
    heading(WIDTH, 196, '晨起伸展一分钟', darker(colour, 0.5)) +
    caption(MIDDLE, 268, '吸气，双手举高', colour, during(t, 0.02, 0.25) + during(t, 0.52, 0.75)) +
    caption(MIDDLE, 268, '呼气，慢慢放下', colour, during(t, 0.27, 0.5) + during(t, 0.77, 1)) +
    at(MIDDLE, 812, 1.16, figure(sketch, girl, {
      arms: [[-18 - 150 * up, -8 - 166 * up], [18 + 150 * up, 8 + 166 * up]],
      legs: [[-9, -5], [9, 5]],
      lean,
    }))
  )
}

export function breathing(sketch: Sketch, t: number) {
  const { main } = tones.teal
  // One breath a film, fullest at t = 0.5. The four seconds named at the bottom are therefore
  // right for a film of eight seconds.
  const full = wave(t, 1)
  // The ring turns by 45 degrees in a film, just the gap between two petals. At the end each petal
  // lies where its neighbour began, and as they look alike the repeat does not show.
  const petals = [...Array(8).keys()].map((i) =>
    tag(
      'g',
      { transform: `rotate(${i * 45 + t * 45})` },
      ellipse(0, -50 - 74 * full, 52 + 26 * full, 66 + 38 * full, lighter(main, 0.5), { opacity: 0.3 }),
    ),
  )
  // Multiplying the index scatters the motes yet gives the same places in each frame, which random
  // numbers would not. A mote jumps from the top back to the bottom when `away` wraps, and the
  // sine makes it invisible at that moment.
  const motes = [...Array(14).keys()].map((i) => {
    const away = (t + i * 0.37) % 1
    return circle(40 + ((i * 137) % 460), 900 - away * 760, 3 + (i % 4), '#fff', { opacity: 0.35 * Math.sin(Math.PI * away) })
  })
  // Both words stand in the same place. Their spans meet at t = 0.5, where both have faded to
  // nothing, so they never overlap.
  const word = (text: string, opacity: number) =>
    seen(opacity, words(MIDDLE, 534, text, { size: 50, weight: 700, fill: darker(main, 0.35), anchor: 'middle' }))
  return (
    rect(0, 0, WIDTH, HEIGHT, sketch.fade(darker(main, 0.55), darker(main, 0.05))) +
    motes.join('') +
    heading(WIDTH, 196, '跟着它慢慢呼吸', '#ffffff', 50) +
    at(MIDDLE, 516, 1, ...petals, circle(0, 0, 66 + 26 * full, '#fff', { opacity: 0.92 })) +
    word('吸气', during(t, 0, 0.5, 0.05)) +
    word('呼气', during(t, 0.5, 1, 0.05)) +
    words(MIDDLE, 850, '吸气 4 秒 · 呼气 4 秒', { size: 28, fill: '#fff', opacity: 0.8, anchor: 'middle' })
  )
}

/**
 * Drawn around its own centre, for the caller to place. The number of petals has to stay even, or
 * two of the same colour would meet where the ring closes.
 */
const chrysanthemum = (scale: number, turn: number) =>
  tag(
    'g',
    { transform: `rotate(${turn}) scale(${scale})` },
    ...[...Array(14).keys()].map((i) =>
      tag('g', { transform: `rotate(${(i * 360) / 14})` }, ellipse(0, -24, 7, 20, i % 2 ? '#fff3c4' : '#ffffff')),
    ),
    circle(0, 0, 13, '#f5b92e'),
  )

export function tea(sketch: Sketch, t: number) {
  const { main } = tones.amber
  // A wisp climbs 60 twice a film, a third of a climb apart from the next one. Its opacity is 0 at
  // both ends of the climb, which hides the jump back down.
  const steam = [-60, 0, 60].map((x, i) => {
    const away = (t * 2 + i / 3) % 1
    const y = 446 - away * 60
    const bend = 16 * swing(t, 2, i / 3)
    return line(`M${MIDDLE + x} ${y}q${bend} -16 0 -32t0 -32`, '#fff', 11, { opacity: 0.75 * Math.sin(Math.PI * away) })
  })
  // The remainder by 3 spreads the berries over three heights, 14 apart, and the shift of i / 9
  // keeps them from bobbing all at once.
  const berries = [...Array(9).keys()].map((i) => {
    const x = -92 + i * 23
    return tag(
      'g',
      { transform: `translate(${x} ${-34 - (i % 3) * 14 - 5 * wave(t, 2, i / 9)}) rotate(${i * 47})` },
      ellipse(0, 0, 13, 8, '#e2452f'),
      ellipse(-3, -3, 4, 2, '#fff', { opacity: 0.5 }),
    )
  })
  const flowers = [[-74, 0.95], [2, 1.15], [76, 0.9]].map(([x, scale], i) =>
    at(x, -232 + 8 * swing(t, 1, i / 3), 1, chrysanthemum(scale, 24 * swing(t, 1, i / 4))),
  )
  // The cup has its origin at its base, so heights inside it are negative. Tea, berries and
  // flowers come before the outline and the streak of light, which makes them look as if they were
  // behind glass. The three captions take about a third of the film each, without overlapping.
  return (
    rect(0, 0, WIDTH, HEIGHT, sketch.fade('#fff6e2', '#ffe3b0')) +
    circle(MIDDLE, 560, 300, '#fff', { opacity: 0.45 }) +
    rect(0, 762, WIDTH, 198, sketch.fade('#d9a063', '#b97d43')) +
    rect(0, 762, WIDTH, 8, '#f0c48c') +
    at(462, 776, 1.2, pot(sketch, '#7fb7a6', '#4da564')) +
    heading(WIDTH, 196, '一杯菊花枸杞茶', darker(main, 0.5)) +
    caption(MIDDLE, 268, '菊花 5 朵', main, during(t, 0.02, 0.34)) +
    caption(MIDDLE, 268, '枸杞 10 粒', main, during(t, 0.35, 0.67)) +
    caption(MIDDLE, 268, '热水焖 5 分钟', main, during(t, 0.68, 1)) +
    steam.join('') +
    at(
      MIDDLE,
      792,
      1.12,
      ellipse(0, 6, 150, 16, '#5b3413', { opacity: 0.25 }),
      line('M128 -236q74 -8 70 56t-84 74', '#ffffff', 17, { opacity: 0.7 }),
      path('M-136 -254L-112 -18Q-108 2 -84 2H84Q108 2 112 -18L136 -254Z', sketch.fade('#f9c04d', '#ee9a2a'), { opacity: 0.86 }),
      ...berries,
      ...flowers,
      path('M-142 -300L-116 -18Q-112 8 -84 8H84Q112 8 116 -18L142 -300', 'none', { stroke: '#fff', 'stroke-width': 9, 'stroke-linecap': 'round', opacity: 0.85 }),
      line('M-112 -230L-94 -50', '#fff', 12, { opacity: 0.4 }),
    )
  )
}

export function herbs(sketch: Sketch, t: number) {
  const { main } = tones.leaf
  // The order here is the order in which the plants get their turn. The thirds further down are
  // written out as numbers, so another plant means changing them as well.
  const plants = [
    { name: '薄荷', good: '清凉提神', x: 104, leaf: '#3fae74', pot: '#e0855c' },
    { name: '艾草', good: '泡脚暖身', x: 270, leaf: '#86b58a', pot: '#5f9fc4' },
    { name: '紫苏', good: '去腥开胃', x: 436, leaf: '#9a5fa0', pot: '#e6b04c' },
  ]
  return (
    rect(0, 0, WIDTH, HEIGHT, sketch.fade('#d9f1fb', '#f2fbf3')) +
    cloud(120 + 18 * swing(t), 330, 0.8) +
    cloud(420 - 14 * swing(t), 400, 0.6, 0.7) +
    path('M0 700Q140 620 290 690T540 660V960H0Z', lighter(main, 0.55)) +
    rect(0, 776, WIDTH, 184, sketch.fade('#f4ede2', '#dccfba')) +
    rect(0, 770, WIDTH, 12, '#ffffff') +
    heading(WIDTH, 196, '阳台上的三味草药', darker(main, 0.5), 50) +
    plants
      .map(({ name, good, x, leaf, pot: clay }, i) => {
        const turn = 5 * swing(t, 2, i / 3)
        // 1 during the plant's own third and 0 outside it. It both enlarges the pot by up to 7
        // percent and shows the caption: at t = 0.5 the second plant stands out and the other
        // captions are left out.
        const seenNow = during(t, i / 3, (i + 1) / 3)
        return (
          at(
            x,
            792,
            1 + 0.07 * seenNow,
            sprig(-20, -96, 0.7, leaf, -20 + turn),
            sprig(20, -96, 0.74, leaf, 18 + turn),
            sprig(0, -96, 1.02, lighter(leaf, 0.1), turn),
            path('M-62 -112H62L50 -8q-2 10 -12 10H-38q-10 0 -12 -10Z', sketch.fade(lighter(clay, 0.2), darker(clay, 0.1), [0, 0, 1, 0])),
            rect(-68, -122, 136, 22, lighter(clay, 0.1), { rx: 8 }),
            words(0, -44, name, { size: 36, weight: 700, fill: '#fff', anchor: 'middle' }),
          ) + caption(MIDDLE, 300, `${name} · ${good}`, main, seenNow, 34)
        )
      })
      .join('')
  )
}

export function sleep(sketch: Sketch, t: number) {
  const { main } = tones.indigo
  // Two breaths a film. Head and blanket both follow this value, so they rise together.
  const breath = wave(t, 2)
  const skin = '#ffd9bf'
  // The portrait's eyes are covered with patches of skin before the closed lids are drawn. The
  // places are those of the portrait, so this has to stay inside the sleeper's group, and the
  // patches need the same skin colour.
  const closedEyes =
    ellipse(84, 98, 6, 7, skin) + ellipse(116, 98, 6, 7, skin) + line('M77 98q7 6 14 0M109 98q7 6 14 0', '#33261f', 2.6)
  // The stars twinkle one, two or three times a film, whole numbers so that the last frame leads
  // into the first; opacity stays between 0.3 and 0.9.
  const stars = [...Array(16).keys()].map((i) =>
    circle(30 + ((i * 173) % 490), 60 + ((i * 97) % 380), 2 + (i % 3), '#fff', { opacity: 0.3 + 0.6 * wave(t, 1 + (i % 3), i / 7) }),
  )
  // A letter drifts up by 190 and grows from 26 to 56 while it comes and goes, twice a film.
  const dreams = [0, 1, 2].map((i) => {
    const away = (t * 2 + i / 3) % 1
    return words(204 + away * 36 + 10 * swing(away), 590 - away * 190, 'z', { size: 26 + away * 30, weight: 700, fill: '#fff', opacity: Math.sin(Math.PI * away) })
  })
  // The blanket is drawn last to cover the body and the lower edge of the pillow. Its light seam
  // is the same curve 24 further down, so both paths have to change together.
  return (
    rect(0, 0, WIDTH, HEIGHT, sketch.fade(darker(main, 0.72), darker(main, 0.25))) +
    stars.join('') +
    heading(WIDTH, 196, '今晚早点睡', '#ffffff') +
    words(MIDDLE, 250, '睡前一小时，把手机放远一点', { size: 27, fill: '#fff', opacity: 0.78, anchor: 'middle' }) +
    at(400, 566, 1, rect(-120, -126, 240, 126, '#fff'), nightWindow(sketch, main), rect(-134, -14, 268, 22, '#fff', { rx: 8 })) +
    at(MIDDLE - 30, 806, 1.2, pillow(sketch, main)) +
    tag('g', { transform: `translate(84 ${596 - 3 * breath}) rotate(-12 100 100) scale(1.12)` }, person(sketch, 'sleeper', { hair: 'bob', skin, clothes: main, glasses: false }), closedEyes) +
    dreams.join('') +
    path(`M-20 ${826 - 9 * breath}Q200 ${714 - 20 * breath} 560 ${806 - 8 * breath}V960H-20Z`, sketch.fade(lighter(main, 0.25), main)) +
    line(`M-20 ${850 - 9 * breath}Q200 ${738 - 20 * breath} 560 ${830 - 8 * breath}`, '#fff', 6, { opacity: 0.4 })
  )
}

/**
 * The walker stays in the middle while trees and road marks pass to the left. `passing` adds 720
 * and takes the remainder again because JavaScript keeps the minus sign: x = 0 at t = 0.25 gives
 * -360, then 360, and 270 after the shift by 90.
 */
export function walking(sketch: Sketch, t: number) {
  const { main } = tones.leaf
  const step = swing(t, 8)
  const tree = (x: number, scale: number, leaf: string) =>
    at(x, 800, scale, rect(-9, -120, 18, 124, '#a9764a', { rx: 8 }), circle(0, -170, 74, leaf), circle(-46, -132, 48, leaf), circle(48, -130, 50, leaf))
  // A stretch of 720 passes twice in a film, so that the end meets the beginning.
  const passing = (x: number) => ((((x - t * 1440) % 720) + 720) % 720) - 90
  // Counts in fives from 5,200 to 6,000 and rests there from t = 0.9, so the last number can be
  // read; halfway, at t = 0.47, it shows 5,600.
  const steps = 5200 + Math.round(160 * rise(t, 0.04, 0.9)) * 5
  // An arm swings against the leg of its own side, and the knee bends just on the leg that trails.
  // With `step` at 1 the left leg is [-30, -56] and the right one a straight [30, 30]. The body
  // stands 7 higher at the widest stride than when the legs pass each other.
  return (
    hills(sketch, main) +
    [[0, 0.8], [250, 0.95], [500, 0.7]].map(([x, scale], i) => tree(passing(x), scale, lighter(main, 0.12 + i * 0.1))).join('') +
    rect(0, 800, WIDTH, 160, sketch.fade('#f1e4cc', '#dfcba6')) +
    [0, 180, 360, 540].map((x) => rect(passing(x), 876, 74, 8, '#fff', { rx: 4, opacity: 0.8 })).join('') +
    heading(WIDTH, 196, '饭后走一走', darker(main, 0.5)) +
    caption(MIDDLE, 270, `今天 ${steps.toLocaleString('en')} 步`, main, 1, 34) +
    at(MIDDLE, 836 - 7 * Math.abs(step), 1.08, figure(sketch, walker, {
      arms: [[34 * step, 34 * step + 34], [-34 * step, -34 * step + 34]],
      legs: [[-30 * step, -30 * step - 26 * Math.max(0, step)], [30 * step, 30 * step - 26 * Math.max(0, -step)]],
      lean: 3,
    }))
  )
}

export function eyes(sketch: Sketch, t: number) {
  const { main, accent } = tones.sea
  const skin = '#ffd9bf'
  // With y twice as fast as x the gaze follows a lying figure of eight. The leaf uses the same two
  // values, only larger, so the eyes keep looking towards it.
  const x = swing(t, 1)
  const y = swing(t, 2)
  // Two blinks, one before the middle and one before the end. Each span has to stay longer than
  // twice its soft edge, 0.036, or the eyes would not close fully; the second ends at 0.995, so
  // the film begins with open eyes.
  const blink = Math.max(during(t, 0.455, 0.5, 0.018), during(t, 0.95, 0.995, 0.018))
  // At a full blink the bends of both lids fall onto the line y = 600 and the shape has no height
  // left. The iris is clipped to that shape and vanishes with it, while the lash line keeps
  // following the upper lid.
  const eye = (cx: number) => {
    const shape = path(`M${cx - 92} 600Q${cx} ${600 - 96 * (1 - blink)} ${cx + 92} 600Q${cx} ${600 + 84 * (1 - blink)} ${cx - 92} 600Z`, '#fff')
    return (
      shape +
      tag(
        'g',
        { 'clip-path': sketch.clip(shape) },
        circle(cx + 32 * x, 598 + 15 * y, 41, '#7a4a2e'),
        circle(cx + 32 * x, 598 + 15 * y, 20, '#14283a'),
        circle(cx + 32 * x - 12, 584 + 15 * y, 9, '#fff'),
      ) +
      line(`M${cx - 92} 600Q${cx} ${600 - 96 * (1 - blink)} ${cx + 92} 600`, '#3b2b28', 9)
    )
  }
  // The face is laid out around the middle of the full width and then scaled by 0.78; moving it by
  // the remaining 0.22 of MIDDLE keeps it centred. The leaf lies outside that group, in the
  // picture's own measure.
  return (
    rect(0, 0, WIDTH, HEIGHT, sketch.fade(lighter(main, 0.62), lighter(main, 0.9))) +
    path('M-60 960V890Q0 830 180 820H360Q540 830 600 890V960Z', accent) +
    at(
      MIDDLE * 0.22,
      150,
      0.78,
      ellipse(MIDDLE, 560, 312, 316, '#3b2b28'),
      rect(206, 820, 128, 130, darker(skin, 0.08), { rx: 60 }),
      ellipse(MIDDLE, 630, 268, 280, skin),
      path('M2 610C10 400 130 320 300 330C450 340 536 440 538 610C470 560 400 500 350 410C280 500 120 540 2 610Z', '#3b2b28'),
      ellipse(84, 726, 46, 26, '#ff8f7a', { opacity: 0.35 }),
      ellipse(456, 726, 46, 26, '#ff8f7a', { opacity: 0.35 }),
      line('M256 712q14 14 28 0', '#d99a7c', 8),
      line('M214 796q56 50 112 0', '#b4543f', 10),
      eye(150),
      eye(390),
    ) +
    heading(WIDTH, 196, '让眼睛歇一歇', darker(main, 0.5)) +
    caption(MIDDLE, 268, '头不动，目光跟着叶子走', main, 1, 28) +
    tag(
      'g',
      { transform: `translate(${MIDDLE + 200 * x} ${372 + 34 * y}) rotate(${60 * swing(t, 1, 0.25)})` },
      path('M0 34C-34 10 -28 -30 0 -48C28 -30 34 10 0 34Z', tones.leaf.main),
      line('M0 46V-30', darker(tones.leaf.main, 0.3), 4),
      circle(0, 60, 5, accent, { opacity: 0.8 }),
    )
  )
}

export function brocade(sketch: Sketch, t: number) {
  const { main } = tones.slate
  const up = wave(t, 1)
  const mountain = (d: string, part: number) => path(d, lighter(main, part))
  // The hands begin in front of the belly, with the forearms turned inwards by 30, and end
  // overhead at -168 and -170 degrees. The legs keep their angles, so the change in `sink` lifts
  // the whole figure by 10. The casts are needed because TypeScript would otherwise take the pairs
  // for arrays of any length.
  const pose = {
    arms: [[-26 - 142 * up, 30 - 200 * up], [26 + 142 * up, -30 + 200 * up]] as [[number, number], [number, number]],
    legs: [[-13, -4], [13, 4]] as [[number, number], [number, number]],
    sink: 8 - 10 * up,
  }
  // The paler mountains lie further back, with a strip of mist between the two ranges. Both people
  // share one pose and so move in step; the smaller one stands higher up and is drawn first, which
  // puts her behind the elder.
  return (
    rect(0, 0, WIDTH, HEIGHT, sketch.fade('#f6e7d4', '#fdf8ef')) +
    circle(404, 372, 66, '#f0694a', { opacity: 0.85 }) +
    mountain('M-20 640Q90 420 190 560Q260 470 350 600Q450 500 560 640V960H-20Z', 0.78) +
    rect(0, 560 + 6 * swing(t), WIDTH, 60, '#fdf8ef', { opacity: 0.55, rx: 30 }) +
    mountain('M-20 740Q120 600 260 700T560 690V960H-20Z', 0.6) +
    rect(0, 800, WIDTH, 160, sketch.fade('#d6dccf', '#bcc7b4')) +
    heading(WIDTH, 196, '八段锦第一式', darker(main, 0.45)) +
    caption(MIDDLE, 268, '两手托天理三焦', main, 1, 30) +
    at(410, 800, 0.74, figure(sketch, { ...girl, seed: 'chen', hair: 'long', clothes: '#e58f6a', trousers: '#f1ece0' }, pose)) +
    at(206, 858, 1.12, figure(sketch, elder, pose))
  )
}
