import { phone } from '../phone'

/** Something the app has given to another app. */
export type HandedOver =
  | ({ kind: 'share' } & ShareCard)
  | ({ kind: 'miniProgram' } & MiniProgramLink)
  | { kind: 'payment'; provider: string; orderInfo: string }
  | { kind: 'address'; url: string }
  | { kind: 'album'; picture: string }

export interface ShareCard {
  /** `WXSceneSession` goes to a chat, `WXSceneTimeline` to the moments. */
  scene: 'WXSceneSession' | 'WXSceneTimeline'
  /** 0 a web page, 1 the text of `summary`, 2 a picture, 3 music, 4 a film, 5 a mini program. */
  type: number
  title?: string
  summary?: string
  href?: string
  imageUrl?: string
  mediaUrl?: string
  miniProgram?: Record<string, unknown>
}

export interface MiniProgramLink {
  host: 'weixin' | 'alipay'
  id: string
  /** With its query. */
  path: string
}

const KEPT = 30

export function handOver(thing: HandedOver) {
  phone.handedOver = [...phone.handedOver, thing].slice(-KEPT)
}
