/*
 * Turns a number into a colour state and a word. `judge` wraps the rules so that null gets the
 * empty judgement and they see numbers only; `within` builds on it for values with a usual range.
 * `graver` reduces several judgements to one state.
 */
import { stressLevels, usual } from '@contract/wire/vitalBounds'

/** Colours the word beside a value; empty for what is not judged. */
export type VitalState = 'is-good' | 'is-warn' | 'is-danger' | ''

export interface Judgement {
  state: VitalState
  text: string
}

/**
 * One object shared by all null values, so callers must not change it.
 */
const unknown: Judgement = { state: '', text: '' }

const judge =
  (judgeValue: (value: number) => Judgement) =>
  (value: number | null): Judgement =>
    value === null ? unknown : judgeValue(value)

const within = ({ from, to }: { from: number; to: number }) =>
  judge((value) => {
    // Both bounds belong to the usual range. Too low only warns, too high is danger.
    if (value < from) return { state: 'is-warn', text: '偏低' }
    return value > to ? { state: 'is-danger', text: '偏高' } : { state: 'is-good', text: '正常' }
  })

const DANGEROUS_SPO2 = 90

export const judgeHr = within(usual.hr)
export const judgeSbp = within(usual.sbp)
export const judgeDbp = within(usual.dbp)

export const judgeSpo2 = judge((value) => {
  // Below the usual range, 90 still warns and 89 is danger.
  if (value >= usual.spo2.from) return { state: 'is-good', text: '平稳' }
  return value >= DANGEROUS_SPO2 ? { state: 'is-warn', text: '偏低' } : { state: 'is-danger', text: '过低' }
})

/**
 * The levels must rise from normal to high, as the first one above the value decides.
 */
export const judgeStress = judge((value) => {
  if (value < stressLevels.normal) return { state: '', text: '放松' }
  if (value < stressLevels.raised) return { state: 'is-good', text: '正常' }
  return value < stressLevels.high ? { state: 'is-warn', text: '中等' } : { state: 'is-danger', text: '偏高' }
})

export const judgeSleep = judge((score) => {
  if (score >= 80) return { state: 'is-good', text: '优秀' }
  if (score >= 70) return { state: 'is-good', text: '良好' }
  return score >= 60 ? { state: 'is-warn', text: '待改善' } : { state: 'is-danger', text: '差' }
})

/** Two values on one card: the graver judgement counts. */
export function graver(...judgements: Judgement[]): VitalState {
  // Gravest first: is-good with is-warn gives is-warn, and two unjudged values give an empty
  // state.
  const order: VitalState[] = ['is-danger', 'is-warn', 'is-good']
  return order.find((state) => judgements.some((judgement) => judgement.state === state)) ?? ''
}
