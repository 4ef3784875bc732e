const told = new WeakSet<object>()

/** The request layer has dealt with this failure; whoever called may still want to know. */
export function markAsTold(failure: unknown) {
  if (failure instanceof Error) told.add(failure)
  return failure
}

/** A failed request that no caller waits for needs no alarm: it is in the log and the user knows. */
export function quietToldFailures(target: Window) {
  target.addEventListener('unhandledrejection', (event) => {
    if (told.has(event.reason)) event.preventDefault()
  })
}
