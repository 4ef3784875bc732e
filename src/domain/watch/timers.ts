/** Timers by name: one that is started again begins anew. */
export function createTimers<Name extends string>() {
  const running = new Map<Name, ReturnType<typeof setTimeout>>()

  function stop(...names: Name[]) {
    for (const name of names) {
      clearTimeout(running.get(name))
      running.delete(name)
    }
  }

  return {
    start(name: Name, ms: number, act: () => void) {
      stop(name)
      const timer = setTimeout(() => {
        // The entry goes before `act` runs, so `isRunning` is already false inside it, and a timer
        // that `act` starts under the same name keeps its entry.
        running.delete(name)
        act()
      }, ms)
      running.set(name, timer)
    },
    stop,
    stopAll: () => stop(...running.keys()),
    isRunning: (name: Name) => running.has(name),
  }
}
