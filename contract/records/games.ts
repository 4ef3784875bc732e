/** A coupon that a game has brought, in words. */
export interface GamePrize {
  name: string
  /** What it takes off. */
  worth: string
  /** What it asks for. */
  terms: string
}

/** How a user's day of shaking stands. */
export interface ShakeDay {
  left: number
  won: GamePrize[]
}

export interface ShakeTurn extends ShakeDay {
  /** Null for a turn that has brought nothing. */
  prize: GamePrize | null
}

export interface QuizVerdict {
  chosen: number
  right: number
  why: string
}

/** The questions of one day; what is right is told only of those that have been answered. */
export interface Quiz {
  day: string
  questions: { text: string; choices: string[] }[]
  verdicts: QuizVerdict[]
  /** Once all have been answered; null for too few right answers. */
  prize?: GamePrize | null
}
