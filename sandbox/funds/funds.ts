import { userSlice } from '../world'
import { sampleFunds } from './data'

/** The user's account balance in fen, and his points, each worth a fen. */
export const funds = userSlice((_world, userId) => ({ ...(sampleFunds[userId] ?? { money: 0, points: 0 }) }))
