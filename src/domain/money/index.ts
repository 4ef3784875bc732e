import type { Amount } from '@contract/records/goods'
import { plainDecimal } from '@/utils/decimals'

/** Whole ten-thousandths of a yuan, so that sums and comparisons are exact. */
export type Money = number

const ONE_YUAN = 10_000
const ONE_FEN = ONE_YUAN / 100

/** Halves go away from zero. */
const roundWhole = (value: number) => Math.sign(value) * Math.round(Math.abs(value)) || 0

/** Takes yuan as the server sends them; what is no number counts as nothing. */
export function parseYuan(yuan: Amount | null | undefined): Money {
  const value = Number(yuan)
  return Number.isFinite(value) ? roundWhole(value * ONE_YUAN) : 0
}

export const sumYuan = (amounts: (Amount | null | undefined)[]): Money =>
  amounts.reduce<Money>((sum, amount) => sum + parseYuan(amount), 0)

/** For quantities and for rates such as 0.95. */
export const multiply = (money: Money, factor: number): Money => roundWhole(money * factor)

/** Yuan with two decimals. */
export function formatMoney(money: Money) {
  const fen = roundWhole(money / ONE_FEN)
  const digits = String(Math.abs(fen)).padStart(3, '0')
  return `${fen < 0 ? '-' : ''}${digits.slice(0, -2)}.${digits.slice(-2)}`
}

export const formatYuan = (yuan: Amount | null | undefined) => formatMoney(parseYuan(yuan))

/** As much of a typed text as is an amount in yuan. */
export const typedAmount = (text: string) => /^\d*(\.\d{0,2})?/.exec(plainDecimal(text))![0]
