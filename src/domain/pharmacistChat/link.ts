import type { ChatFrame } from '@contract/wire/chatSocket'
import { keepAlive } from '@contract/wire/chatSocket'
import { connectSocket, type PhoneSocket } from '@/platform/http/socket'
import { settings } from '@/settings'
import { recordIn } from '@/utils/recordIn'

/** In ms. */
const PERIOD = 20_000

/**
 * The server's line to the page. When it is lost it is dialled again at once, and then at every turn of the keep-alive;
 * `onAlive` runs at each turn at which it stands.
 */
export function createChatLink(hear: (frame: ChatFrame) => void, onAlive: () => void) {
  let socket: PhoneSocket | undefined
  let timer: ReturnType<typeof setInterval> | undefined
  let mayRetry = true

  function hangUp() {
    const former = socket
    socket = undefined
    former?.close()
  }

  function open() {
    hangUp()
    const own: PhoneSocket = connectSocket(settings.socketUrl, {
      open: () => void (mayRetry = true),
      message: (text) => own === socket && take(text),
      close() {
        if (own !== socket || !mayRetry) return
        mayRetry = false
        open()
      },
    })
    socket = own
    timer ??= setInterval(() => void socket?.send(keepAlive).then(onAlive, open), PERIOD)
  }

  /** A frame that cannot be read costs only itself. */
  function take(text: string) {
    try {
      const { data } = recordIn<{ data: ChatFrame }>(text)
      if (data) hear(data)
    } catch (error) {
      console.warn('聊天消息无法读取', error)
    }
  }

  return {
    open,
    close() {
      clearInterval(timer)
      timer = undefined
      hangUp()
    },
  }
}
