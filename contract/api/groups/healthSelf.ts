/*
 * Ties the health self-test detail path to its reply type, `SelfTestResult`.
 */
import type { SelfTestResult } from '../../records/selfTest'
import type { Bases } from '../endpoint'

export const healthSelf = ({ api }: Bases) => ({
  detail: api<SelfTestResult>('health/health-self-test/detail'),
})
