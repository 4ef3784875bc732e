import { watch } from 'vue'
import { getPages, topPage } from '@/platform/pages'
import { firstPages } from '@/registry/firstPages'

const startPage = firstPages[0]!.path

export const isStartPage = (page?: { route: string }) => page?.route === startPage

export const isAtStart = () => isStartPage(topPage())

/** The app is entered once the start page has given way to another page. */
export const isEntered = () => {
  const first = getPages()[0]
  return !!first && first.route !== startPage
}

const entry = () =>
  new Promise<void>((resolve) => {
    if (isEntered()) return resolve()
    const stop = watch(isEntered, () => {
      stop()
      resolve()
    })
  })

let last: Promise<unknown> = Promise.resolve()

/** What arrives while the start page shows waits for its end; then each opens after the other. */
export function whenEntered(open: () => Promise<unknown>) {
  last = last.then(entry).then(open).catch(console.error)
}
