/*
 * Describes the films that works can show, each with its address, a drawn cover and its size. The
 * cover is drawn in the film's own size, so that both have the same shape.
 */
import type { Tone } from '../pictures/colours'
import { illustration, type Subject } from '../pictures/scenes'

const upright = { width: 540, height: 960 }
const wide = { width: 960, height: 540 }

const film = (name: string, size: typeof upright, subject: Subject, tone: Tone) => ({
  url: `/films/${name}.mp4`,
  cover: illustration(subject, tone, size),
  ...size,
})

/**
 * Keys are what samples write, the first argument is the file name: bloodPressure plays
 * '/films/blood-pressure.mp4'.
 */
export const films = {
  stretch: film('stretch', upright, 'sport', 'amber'),
  breathing: film('breathing', upright, 'sleep', 'teal'),
  tea: film('tea', upright, 'tea', 'leaf'),
  herbs: film('herbs', upright, 'herbs', 'leaf'),
  sleep: film('sleep', upright, 'sleep', 'indigo'),
  walking: film('walking', upright, 'sport', 'teal'),
  eyes: film('eyes', upright, 'doctor', 'sea'),
  brocade: film('brocade', upright, 'elders', 'clay'),
  water: film('water', wide, 'tea', 'sea'),
  bloodPressure: film('blood-pressure', wide, 'heart', 'sea'),
  plate: film('plate', wide, 'food', 'amber'),
  medicineBox: film('medicine-box', wide, 'parcel', 'leaf'),
}

/**
 * Taken from the keys, so a sample naming a film that is not in the list fails to compile.
 */
export type FilmName = keyof typeof films
