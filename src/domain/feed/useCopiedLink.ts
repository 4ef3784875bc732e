import { ref } from 'vue'
import { foundIn } from '@/domain/loading/found'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { getClipboard } from '@/platform/clipboard'
import { onHide, onShow, onUnload, usePage } from '@/platform/pages'
import { getStorage, setStorage } from '@/platform/storage'
import { settings } from '@/settings'

/** In ms, since the page has come. */
const LOOK_AFTER = 3000
const KNOWN = 'JHDOUYINCOPYID'

/** Looks once whether somebody has copied the link of a work; the answer is its code, for `SharedWork`. */
export function useCopiedLink(isBusy: () => boolean) {
  const page = usePage()
  const scanId = ref('')
  let hasLooked = false
  let timer: ReturnType<typeof setTimeout>

  async function look() {
    hasLooked = true
    const content = await getClipboard()
    if (!settings.sharedLinkWord || !content.includes(settings.sharedLinkWord) || isBusy()) return
    const work = foundIn(await unlessLost(getData(apiTable.default.checkShortUrl, 'POST', { content })))
    if (!work || isBusy() || !page.shown) return
    const { id, topic_type } = work
    if (Number(getStorage(KNOWN)) === Number(id)) return
    setStorage(KNOWN, id)
    scanId.value = JSON.stringify({ article_id: id, topic_type })
  }

  onShow(() => {
    if (!hasLooked) timer = setTimeout(() => void look(), LOOK_AFTER)
  })
  onHide(() => clearTimeout(timer))
  onUnload(() => clearTimeout(timer))
  return scanId
}
