import type { Component } from 'vue'
import { phone } from './phone'
import { openSurface } from './surfaces'

/** `unanswered`: the person leaves without a word, so that nobody has told the merchant anything. */
export type PaymentResult = 'paid' | 'cancelled' | 'unanswered'

/** What a person can answer to the phone. An answer given beforehand spares the screen that asks. */
export interface Answers {
  permission: 'allow' | 'refuse'
  /** An app wants Bluetooth switched on. */
  bluetooth: 'on' | 'off'
  /** Who signs in, by the id of an identity; empty when the person declines. */
  weixin: string
  apple: string
  /** Name of the place to choose; empty when the person chooses none. */
  place: string
  /** Names of pictures in the album; none when the person cancels. */
  pictures: string[]
  /** Name of a film in the album; empty when the person cancels. */
  film: string
  /** What the scanner reads: null when a picture holds no code, empty when the person leaves. */
  code: string | null
  share: 'sent' | 'cancelled' | 'failed'
  miniProgram: 'back' | PaymentResult
  payment: PaymentResult
}

export async function ask<Question extends keyof Answers>(
  question: Question,
  load: () => Promise<{ default: Component }>,
  props: Record<string, unknown> = {},
): Promise<Answers[Question]> {
  const given: Partial<Answers> = phone.answers
  const answer = given[question]
  return answer === undefined ? openSurface<Answers[Question]>(load, props) : answer
}
