import { shallowReactive } from 'vue'
import { onOtherViewer } from '@/domain/loading/onOtherViewer'
import { loginStore } from '@/store/login'

/** A poster names whoever passes it on, so that each user gets one of his own when he first opens it. */
export function usePoster(ask: () => Promise<string | undefined>) {
  let owner: number | undefined
  const poster = shallowReactive({ isOpen: false, picture: undefined as string | undefined, open })
  onOtherViewer(() => void (poster.isOpen = false))

  async function open() {
    poster.isOpen = true
    const user = loginStore.userId
    if (owner !== user) poster.picture = undefined
    owner = user
    if (poster.picture) return
    const picture = await ask()
    if (owner !== user) return
    poster.picture = picture
    if (!picture) poster.isOpen = false
  }

  return poster
}
