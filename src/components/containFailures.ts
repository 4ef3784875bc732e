import { onErrorCaptured } from 'vue'

/** What is inside and has broken data stays empty, and costs the page nothing else. */
export const containFailures = (name: () => string) =>
  onErrorCaptured((error) => {
    console.warn(`${name()} failed`, error)
    return false
  })
