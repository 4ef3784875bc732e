/** Events for the whole app. As on a phone, where pages do not share memory, a payload arrives as a copy. */

type Listener<Payload> = (payload: Payload) => void

const listeners = new Map<string, Set<Listener<never>>>()

export function onEvent<Payload = unknown>(name: string, listener: Listener<Payload>) {
  const known = listeners.get(name) ?? new Set()
  listeners.set(name, known.add(listener))
  return () => offEvent(name, listener)
}

export function onceEvent<Payload = unknown>(name: string, listener: Listener<Payload>) {
  const off = onEvent<Payload>(name, (payload) => {
    off()
    listener(payload)
  })
  return off
}

const offEvent = <Payload = unknown>(name: string, listener: Listener<Payload>) =>
  void listeners.get(name)?.delete(listener)

export function emitEvent(name: string, payload?: unknown) {
  const text = JSON.stringify(payload)
  for (const listener of [...(listeners.get(name) ?? [])] as Listener<unknown>[]) {
    listener(text === undefined ? undefined : JSON.parse(text))
  }
}
