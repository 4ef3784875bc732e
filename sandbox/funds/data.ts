/** Amounts in fen; a point is worth one. */
export const sampleFunds: Record<number, { money: number; points: number }> = {
  1001: { money: 128_60, points: 2_680 },
  1002: { money: 0, points: 320 },
  1003: { money: 2_000_00, points: 15_900 },
}

interface SampleCard {
  id: number
  name: string
  key_val: string
  total: number
  left: number
  /** Days that it is still good for; without them it never ends. */
  days?: number
}

export const sampleCards: Record<number, SampleCard[]> = {
  1001: [
    { id: 801, name: '霁禾消费卡', key_val: 'XF66010001', total: 100_00, left: 35_50 },
    { id: 802, name: '中秋福利卡', key_val: 'XF66010002', total: 50_00, left: 50_00, days: -20 },
    { id: 803, name: '体检满意卡', key_val: 'XF66010003', total: 30_00, left: 0, days: 200 },
  ],
}

/** Cards that nobody has bound yet. */
export const freshCards = [
  { id: 811, name: '霁禾消费卡', key_val: 'XF66010088', password: '660188', total: 50_00, left: 50_00, days: 365 },
  { id: 812, name: '霁禾消费卡', key_val: 'XF66010099', password: '660199', total: 200_00, left: 200_00 },
]
