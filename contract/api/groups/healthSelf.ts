import type { Bases } from '../endpoint'

export const healthSelf = ({ api }: Bases) => ({
  detail: api('health/health-self-test/detail'),
})
