import { coverApp } from './appLifecycle'
import { ask } from './simulator/answers'

export type CodeKind = 'qrCode' | 'barCode'

export interface ScanOptions {
  scanType: CodeKind[]
  /** Codes are then read through the camera only. */
  hideAlbum: boolean
}

interface ScanReply {
  /** 1000 = a code was read */
  resp_code: number | string
  resp_result: string
  resp_message: string
}

const [READ, CANCELLED, NOTHING_FOUND] = [1000, 1001, 1002]

/** Lies above the app until a code is read or the person leaves. */
export async function mpaasScan(options: ScanOptions): Promise<ScanReply> {
  const text = await coverApp(() => ask('code', () => import('./simulator/scanner/ScannerScreen.vue'), { ...options }))
  if (text) return { resp_code: READ, resp_result: text, resp_message: 'success' }
  return text === null
    ? { resp_code: NOTHING_FOUND, resp_result: '', resp_message: 'url is null' }
    : { resp_code: CANCELLED, resp_result: '', resp_message: 'cancelled' }
}
