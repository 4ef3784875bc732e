import { shallowRef } from 'vue'

export interface Notice {
  kind: 'toast' | 'loading' | 'waiting'
  title: string
  icon: 'none' | 'success' | 'error' | 'loading'
  /** Keeps taps from the page below. */
  mask: boolean
}

/** The one short notice on the screen: a toast or a loading notice, whichever came last. */
export const notice = shallowRef<Notice>()

export function takeNotice(kind: Notice['kind']) {
  if (notice.value?.kind === kind) notice.value = undefined
}
