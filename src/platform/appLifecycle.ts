/** The app as a whole going to the background and coming back. Pages hear of it through their own hooks. */

type Listener = () => void

const listeners = { show: new Set<Listener>(), hide: new Set<Listener>() }

export const onAppShow = (listener: Listener) => subscribe('show', listener)
export const onAppHide = (listener: Listener) => subscribe('hide', listener)

function subscribe(event: keyof typeof listeners, listener: Listener) {
  listeners[event].add(listener)
  return () => void listeners[event].delete(listener)
}

let covers = 0
let visible = true

const notify = (event: keyof typeof listeners) => [...listeners[event]].forEach((listener) => listener())

/** While another app or a payment covers the app, only the end of that counts as a return. */
export async function coverApp<Result>(whileCovered: () => Promise<Result>): Promise<Result> {
  if (covers++ === 0 && visible) notify('hide')
  try {
    return await whileCovered()
  } finally {
    if (--covers === 0 && visible) notify('show')
  }
}

/** Some payment apps make the system report the app as shown once more than it was hidden. */
export const reportExtraShow = () => notify('show')

export function watchForeground(target: Document) {
  target.addEventListener('visibilitychange', () => {
    visible = target.visibilityState === 'visible'
    if (covers === 0) notify(visible ? 'show' : 'hide')
  })
}
