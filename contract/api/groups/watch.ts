/*
 * Builds the endpoints for binding a watch and for its health data, with `client` from `Bases`
 * instead of `api`.
 */
import type { BindCheck, HealthCards, HealthCounts, HealthLatest, MyDevice } from '../../records/watch'
import type { Bases } from '../endpoint'

/**
 * The keys are flat while the paths nest: `health_batch_sync` stands for
 * `watch/health/batch-sync`, whereas `bind_check` sits directly below `watch/`.
 */
export const watch = ({ client }: Bases) => ({
  bind_check: client<BindCheck>('watch/bind-check'),
  bind: client('watch/bind'),
  unbind: client('watch/unbind'),
  my_device: client<MyDevice>('watch/my-device'),
  entry_check: client<{ show: boolean }>('watch/entry-check'),
  health_batch_sync: client('watch/health/batch-sync'),
  health_cards: client<HealthCards>('watch/health/cards'),
  health_latest: client<HealthLatest>('watch/health/latest'),
  health_summary: client<HealthCounts>('watch/health/summary'),
  health_sync_raw: client('watch/health/sync-raw'),
})
