import { decode } from 'jpeg-js'
import { tones } from '../pictures/colours'
import { keptFile } from '../uploads'
import type { World } from '../world'
import { backgrounds } from './data/authors'

interface Colour {
  r: number
  g: number
  b: number
}

const known = new Map(backgrounds.map(({ address, tone }) => [address, tone]))

const fromHex = (hex: string): Colour => {
  const [r, g, b] = [1, 3, 5].map((at) => parseInt(hex.slice(at, at + 2), 16))
  return { r, g, b }
}

/** A sample of the points is enough. */
const STEP = 4 * 17

function average(jpeg: Uint8Array): Colour {
  const { data } = decode(jpeg, { useTArray: true, maxResolutionInMP: 20, maxMemoryUsageInMB: 256 })
  const sum = [0, 0, 0]
  let points = 0
  for (let at = 0; at + 2 < data.length; at += STEP, points++) sum.forEach((_, i) => (sum[i] += data[at + i]))
  const [r, g, b] = sum.map((value) => Math.round(value / points))
  return { r, g, b }
}

/** The colour that goes with a background picture of this server. */
export async function colourOf(world: World, address: string): Promise<Colour> {
  const file = keptFile(world, address)
  if (file?.type === 'image/jpeg') return average(new Uint8Array(await file.arrayBuffer()))
  return fromHex(tones[known.get(address) ?? 'leaf'].main)
}
