/*
 * Names the distribution/bind-user address, whose data the caller must narrow itself.
 */
import type { Bases } from '../endpoint'

export const distribution = ({ api }: Bases) => ({
  bind_user: api('distribution/bind-user'),
})
