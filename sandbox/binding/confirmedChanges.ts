import type { UserCall } from '../serve'
import { slice } from '../world'

const LASTS = 10 * 60_000

/** Logins whose owner has proved that he may replace the phone number, and until when. */
const confirmed = slice(() => new Map<string, number>())

export const confirmChange = ({ world, token, now }: UserCall) => void confirmed(world).set(token, now + LASTS)
export const mayChange = ({ world, token, now }: UserCall) => (confirmed(world).get(token) ?? 0) > now
export const endChange = ({ world, token }: UserCall) => void confirmed(world).delete(token)
