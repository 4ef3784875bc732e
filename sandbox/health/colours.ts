/*
 * Finds the RGB colour to put with a background picture: averageColour reads it from a kept image
 * file, and any other address is looked up by its tone.
 */
import { tones } from '../pictures/colours'
import { keptFile } from '../uploads'
import { averageColour } from '../uploads/readPicture'
import type { World } from '../world'
import { backgrounds } from './data/authors'

interface Colour {
  r: number
  g: number
  b: number
}

const known = new Map(backgrounds.map(({ address, tone }) => [address, tone]))

/**
 * Expects '#rrggbb': the pairs start at 1, 3 and 5, so '#ff8000' gives 255, 128 and 0.
 */
const fromHex = (hex: string): Colour => {
  const [r, g, b] = [1, 3, 5].map((at) => parseInt(hex.slice(at, at + 2), 16))
  return { r, g, b }
}

/** The colour that goes with a background picture of this server. */
export async function colourOf(world: World, address: string): Promise<Colour> {
  const file = keptFile(world, address)
  // An address in neither place still gets an answer, the main colour of 'leaf'.
  return file?.type.startsWith('image/') ? averageColour(file) : fromHex(tones[known.get(address) ?? 'leaf'].main)
}
