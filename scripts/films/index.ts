/*
 * Gathers the films into one table of reels, which say where a film goes, how large and long it is
 * and how to draw a moment of it. The sample films join the size and file names of the film list
 * with a scene from the table here, while the two album films bring a frame function of their own.
 * Nothing is drawn until a reel's frame is called.
 */
import { basename, join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { films, type FilmName } from '../../sandbox/films'
import { filmFolder } from '../../sandbox/films/folder'
import { Sketch } from '../../sandbox/pictures/sketch'
import { album, cat, lake } from './album'
import type { Music } from './sound'
import * as upright from './upright'
import * as wide from './wide'

interface Scene {
  draw: (sketch: Sketch, t: number) => string
  /** Some films are silent. */
  music?: Music
  /** The moment that the cover shows. */
  cover: number
}

/**
 * The type asks for a scene for each film name, so a film without one fails the type check. The
 * sound lasts eight seconds however many beats a tune has; more of them just follow each other
 * faster.
 */
const scenes: Record<FilmName, Scene> = {
  stretch: { draw: upright.stretch, music: { tune: "1 3 5 1' 6 5 3 . 4 6 1' 6 5 3 2 .", key: 261.6 }, cover: 0.2 },
  breathing: { draw: upright.breathing, music: { tune: "1 . 5 . 3 . 1' . 6 . 5 . 3 . 2 .", key: 220 }, cover: 0.4 },
  tea: { draw: upright.tea, music: { tune: "5 . 3 5 6 . 1' 6 5 . 3 2 1 . . .", key: 293.7 }, cover: 0.1 },
  herbs: { draw: upright.herbs, music: { tune: "3 5 6 . 5 3 2 . 1 2 3 5 2 . . .", key: 329.6 }, cover: 0.15 },
  sleep: { draw: upright.sleep, music: { tune: '3 . 5 . 3 . 5 . 6 . 5 . 3 . 1 .', key: 196 }, cover: 0.1 },
  walking: { draw: upright.walking, music: { tune: "1 5 3 5 1 6 3 6 4 1' 6 1' 5 2 5 .", key: 261.6 }, cover: 0.3 },
  eyes: { draw: upright.eyes, cover: 0.1 },
  brocade: { draw: upright.brocade, music: { tune: "6 . 1' . 6 5 3 . 2 . 3 5 6 . . .", key: 220 }, cover: 0.42 },
  water: { draw: wide.water, music: { tune: "1 2 3 5 6 1' 6 5 3 5 6 1' 5 3 1 .", key: 349.2 }, cover: 0.62 },
  bloodPressure: { draw: wide.bloodPressure, music: { tune: '1 . 3 . 5 . 3 . 4 . 6 . 5 . 2 .', key: 246.9 }, cover: 0.15 },
  plate: { draw: wide.plate, music: { tune: "5 3 5 . 6 5 3 . 1' 6 5 . 3 2 1 .", key: 293.7 }, cover: 0.85 },
  medicineBox: { draw: wide.medicineBox, cover: 0.85 },
}

export interface Reel {
  file: string
  width: number
  height: number
  seconds: number
  /** The whole drawing at a moment between 0 and 1. */
  frame: (t: number) => string
  music?: Music
  /**
   * `at` is a fraction of the film, like the argument of `frame`, and not a number of seconds.
   */
  cover?: { file: string; at: number }
}

const sample = (name: FilmName): Reel => {
  const { url, cover, ...size } = films[name]
  const { draw, music, cover: at } = scenes[name]
  return {
    ...size,
    file: join(filmFolder, basename(url)),
    frame(t) {
      // A fresh sketch for each moment lets frames be asked for in any order, as the cover is
      // after the last one.
      const sketch = new Sketch()
      return sketch.finish(size.width, size.height, draw(sketch, t))
    },
    music,
    cover: { file: join(filmFolder, basename(cover)), at },
  }
}

/**
 * There is neither music nor cover, so a silent mp4 is all that gets written, next to the still
 * drawing of the same name.
 */
const own = (name: string, frame: Reel['frame'], width: number, height: number): Reel => ({
  file: fileURLToPath(new URL(`${name}.mp4`, album)),
  width,
  height,
  seconds: 6,
  frame,
})

export const reels: Record<string, Reel> = {
  ...Object.fromEntries((Object.keys(films) as FilmName[]).map((name) => [name, sample(name)])),
  lake: own('lake', lake, 960, 540),
  cat: own('cat', cat, 540, 720),
}
