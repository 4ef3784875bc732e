/*
 * Shapes the raw log of a sync for upload: clockText stamps each entry when it is recorded, and
 * syncRawLogBody later derives counts, a command list and a readable text from the same entries.
 */
import { pad2 } from '@/utils/dates'

/** One command or frame of a sync, as the server gets it for diagnosis. */
export interface SyncRawLogEntry {
  /** Such as 07:05:00.120, local time. */
  time: string
  dir: 'send' | 'recv'
  len: number
  hex: string
}

export function clockText(date = new Date()) {
  const parts = [date.getHours(), date.getMinutes(), date.getSeconds()].map(pad2)
  return `${parts.join(':')}.${String(date.getMilliseconds()).padStart(3, '0')}`
}

interface RunFacts {
  device_mac: string
  device_name: string
  startedAt: number
  vitalsQueryHex: string
  entries: SyncRawLogEntry[]
}

/**
 * Counts come from the directions: 40 sent among 100 entries give command_count 40 and frame_count
 * 60. Times are whole seconds, rounded down, and the end is the moment of this call.
 */
export function syncRawLogBody({ device_mac, device_name, startedAt, vitalsQueryHex, entries }: RunFacts) {
  const commands = entries.filter(({ dir }) => dir === 'send').map(({ hex }) => hex)
  return {
    device_mac,
    raw: {
      device_mac,
      device_name,
      sync_start_time: Math.floor(startedAt / 1000),
      sync_end_time: Math.floor(Date.now() / 1000),
      command_count: commands.length,
      frame_count: entries.length - commands.length,
      query_hex: vitalsQueryHex,
      commands,
      logs: entries,
      log_text: entries.map(({ time, dir, hex }) => `${time} ${dir === 'send' ? '下发' : '回帧'} ${hex}`).join('\n'),
    },
  }
}
