import type { Probe } from '../health/coverage'

export interface QueuedCommand {
  bytes: number[]
  /** A question about one day that older days answer too. */
  options?: { queryOffset: number; probe: Probe }
}

/** In ms. The watch takes no more. */
const PACE = 300

interface QueueOptions {
  send: (bytes: number[]) => void
  isCovered: (probe: Probe) => boolean
  drained: () => void
}

/** Lets commands out one by one, and drops questions about older days that have become needless. */
export function createCommandQueue({ send, isCovered, drained }: QueueOptions) {
  let queue: QueuedCommand[] = []
  let timer: ReturnType<typeof setTimeout> | undefined

  const isNeeded = ({ options }: QueuedCommand) => !options?.queryOffset || !isCovered(options.probe)

  function step() {
    timer = undefined
    queue = queue.filter(isNeeded)
    const next = queue.shift()
    if (!next) return drained()
    timer = setTimeout(step, PACE)
    send(next.bytes)
  }

  return {
    enqueueCommand(...commands: QueuedCommand[]) {
      queue.push(...commands)
      if (timer === undefined) step()
    },
    isEmpty: () => !queue.length,
    clear() {
      clearTimeout(timer)
      timer = undefined
      queue = []
    },
  }
}
