/*
 * Opens a WebSocket that lives no longer than the phone's network, and passes its events on to the
 * caller's handlers. Whatever ends the connection, the end is reported through `close`, which also
 * lets go of the network watcher.
 */
import { watch } from 'vue'
import { PhoneFailure } from '../failure'
import { phone } from '../simulator/phone'

interface SocketEvents {
  open?: () => void
  message?: (text: string) => void
  error?: () => void
  close?: () => void
}

export interface PhoneSocket {
  /** Rejects when nobody is there to take the text. */
  send: (text: string) => Promise<void>
  close: () => void
}

export function connectSocket(url: string, events: SocketEvents): PhoneSocket {
  const address = new URL(url, location.href)
  // Turns `http:` into `ws:` and `https:` into `wss:`; an address that already begins with `ws`
  // stays as it is.
  address.protocol = address.protocol.replace('http', 'ws')
  const socket = new WebSocket(address)
  // `immediate` closes the socket at once if the phone is already offline, `sync` in the very
  // moment it goes off. The handlers set below still hear of it, as socket events arrive later.
  const stopWatching = watch(
    () => phone.online,
    (online) => online || socket.close(),
    { immediate: true, flush: 'sync' },
  )
  socket.onopen = () => events.open?.()
  socket.onmessage = ({ data }) => events.message?.(String(data))
  socket.onerror = () => events.error?.()
  // Without this the watcher would outlive its socket, one more with each connection.
  socket.onclose = () => {
    stopWatching()
    events.close?.()
  }
  return {
    async send(text) {
      if (socket.readyState !== WebSocket.OPEN) throw new PhoneFailure('sendSocketMessage:fail not connected')
      socket.send(text)
    },
    close: () => socket.close(),
  }
}
