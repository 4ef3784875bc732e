const ROUND_MODEL = 'QV-RD61'

/** Watches of this model have a round face, all others a square one. */
export const isRoundWatch = (name: string) => name.toUpperCase().includes(ROUND_MODEL)
