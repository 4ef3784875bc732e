import { randomInt } from 'node:crypto'

/** Without 0, O, 1 and I, which people and cameras take for each other. */
export const SIGNS = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789'

/** For what nobody may guess. */
export const secretSigns = (count: number) => Array.from({ length: count }, () => SIGNS[randomInt(SIGNS.length)]).join('')
