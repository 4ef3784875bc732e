/*
 * Draws a closed red envelope with a title, a note and a golden seal, 560 by 720. The parts come
 * back as a list in the order of their layers and are spread into the sketch that also holds their
 * two gradients.
 */
import { hang } from './gallery'
import { circle, path, rect, Sketch, words } from './sketch'

const GOLD = '#ffd98a'

/** An envelope of the size that a window or a shared card needs. */
const drawEnvelope = (sketch: Sketch, title: string, note: string) => {
  const paper = sketch.fade('#ff6a55', '#e0322f')
  const flap = sketch.fade('#ff7d63', '#ec4038')
  // The thin stroke repeats the lower edge of the flap. That curve is lowest in the middle, at y =
  // 415, so the seal centred at 412 sits right on the fold.
  return [
    rect(10, 10, 540, 700, paper, { rx: 40 }),
    path('M10 50a40 40 0 0 1 40 -40H510a40 40 0 0 1 40 40V330Q280 500 10 330Z', flap),
    path('M10 330Q280 500 550 330', 'none', { stroke: '#c92a2a', 'stroke-width': 3, opacity: 0.5 }),
    circle(280, 412, 76, GOLD),
    circle(280, 412, 62, 'none', { stroke: '#e9a53c', 'stroke-width': 3 }),
    words(280, 440, '拆', { size: 76, weight: 800, fill: '#c9372c', anchor: 'middle' }),
    words(280, 136, title, { size: 50, weight: 800, fill: GOLD, anchor: 'middle', within: 460 }),
    words(280, 200, note, { size: 28, fill: '#ffe9c4', anchor: 'middle', within: 460 }),
    words(280, 620, '霁禾健康', { size: 32, weight: 700, fill: '#ffb9a0', anchor: 'middle' }),
  ]
}

export const redPacket = (title: string, note: string) =>
  hang('packet', { title, note }, () => {
    const sketch = new Sketch()
    return sketch.finish(560, 720, ...drawEnvelope(sketch, title, note))
  })
