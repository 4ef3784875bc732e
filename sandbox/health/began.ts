import { slice } from '../world'

/** When this world's users first met the community: its samples are older, whatever they do is newer. */
export const began = slice((world) => world.now())
