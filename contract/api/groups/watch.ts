import type { Bases } from '../endpoint'

export const watch = ({ client }: Bases) => ({
  bind_check: client('watch/bind-check'),
  bind: client('watch/bind'),
  unbind: client('watch/unbind'),
  my_device: client('watch/my-device'),
  entry_check: client('watch/entry-check'),
  health_batch_sync: client('watch/health/batch-sync'),
  health_cards: client('watch/health/cards'),
  health_latest: client('watch/health/latest'),
  health_summary: client('watch/health/summary'),
  health_sync_raw: client('watch/health/sync-raw'),
})
