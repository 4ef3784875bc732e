import type { AddressRecord } from '../../contract/records/address'
import { userSlice } from '../world'

/** Where a prize goes. */
export type PrizeAddress = Pick<AddressRecord, 'detail' | 'province' | 'city' | 'district'>

export interface Winning {
  id: number
  prize_name: string
  /** Set once the winner has claimed his prize. */
  sentTo?: PrizeAddress & Pick<AddressRecord, 'name' | 'mobile'>
}

const sampleWinnings: Record<number, Winning[]> = {
  1001: [{ id: 701, prize_name: '霁禾定制保温杯' }],
}

export const winnings = userSlice((_world, userId) => (sampleWinnings[userId] ?? []).map((winning) => ({ ...winning })))
