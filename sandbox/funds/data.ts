import type { SampleEntry } from './ledger'

/** Amounts in fen; a point is worth one. */
export const sampleMoney: Record<number, SampleEntry[]> = {
  1001: [
    [3, 50_00, '账户充值'],
    [18, 8_60, '抽奖奖励'],
    [24, 20_00, '购物退款'],
    [31, -60_00, '购物支付'],
    [45, 10_00, '充值赠送'],
    [45, 100_00, '账户充值'],
  ],
  1003: [
    [12, 180_00, '充值赠送'],
    [12, 1000_00, '账户充值'],
    [70, 820_00, '账户充值'],
  ],
}

/** What the ledger calls the points for signing in. */
export const signInReward = '签到奖励'

export const samplePoints: Record<number, SampleEntry[]> = {
  1001: [
    [1, 10, signInReward],
    [28 / 24, -1400, '积分兑换'],
    [2, 10, signInReward],
    [2, -990, '积分兑换'],
    [3, 10, signInReward],
    [8, 268, '购物送积分'],
    [15, 50, '浏览专题送积分'],
    [30, -990, '积分兑换'],
    [40, 4_312, '购物送积分'],
    [52, 1_400, '购物送积分'],
  ],
  1002: [[12, 320, '购物送积分']],
  1003: [[20, 15_900, '购物送积分']],
}

export const sampleGiftCard: Record<number, SampleEntry[]> = {
  1001: [
    [5 / 24, -50_00, '购物支付'],
    [12, 50_00, '活动赠送'],
    [30, 200_00, '礼品卡充值'],
  ],
  1002: [[30, 50_00, '礼品卡充值']],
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
