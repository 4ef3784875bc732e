import { emitEvent, onEvent } from './events'

/** Events that plugins of the phone send to the whole app have names of their own. */
const channel = (name: string) => `native:${name}`

export const onNativeEvent = <Payload = unknown>(name: string, listener: (event: Payload) => void) =>
  onEvent<Payload>(channel(name), listener)

export const sendNativeEvent = (name: string, event: unknown) => emitEvent(channel(name), event)
