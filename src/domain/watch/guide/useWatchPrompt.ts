import { shallowReactive } from 'vue'
import { onOtherViewer } from '@/domain/loading/onOtherViewer'
import { loginStore } from '@/store/login'
import { checkWatchGuide, reportWatchGuide } from './watchGuide'

/** Invites a user once to connect a watch, if the server wants it. */
export function useWatchPrompt(connect: () => unknown) {
  const prompt = shallowReactive({
    isShown: false,
    /** It is known whether the prompt shows: other notices wait for that. */
    isSettled: false,
    check,
    report,
    connect() {
      close()
      void connect()
    },
    close,
  })
  onOtherViewer(() => void (prompt.isShown = false))
  let askedFor = 0
  let isReported = false

  async function check() {
    const user = loginStore.userId
    if (user !== askedFor) isReported = false
    if (user && user !== askedFor) {
      askedFor = user
      const show = await checkWatchGuide()
      if (user !== loginStore.userId) return
      if (show === undefined) askedFor = 0
      prompt.isShown = !!show && !isReported
    }
    if (!user) askedFor = 0
    prompt.isSettled = true
  }

  /** The user has met the guide, here or elsewhere. */
  function report() {
    if (!isReported) void reportWatchGuide()
    isReported = true
    askedFor = loginStore.userId
  }

  function close() {
    prompt.isShown = false
    report()
  }

  return prompt
}

export type WatchPrompt = ReturnType<typeof useWatchPrompt>
