import { checkStartTime } from '@/domain/links/dispatcher'
import { readWorkCode } from '@/domain/works/workCode'
import { setClipboard } from '@/platform/clipboard'
import { showModal } from '@/platform/modal'
import { isPage } from '@/platform/pages'
import { showToast } from '@/platform/toast'

/** A page of the app stands alone, or behind the "#" of a web address. */
const linkIn = (text: string) => (text.includes('http') ? text.split('#')[1] : text)?.trim() ?? ''

/** Leads to what a scanned code stands for; anything unknown is shown as it is. */
export async function openScanned(text: string, showWork: (code: string) => void) {
  if (readWorkCode(text)) return showWork(text)
  const link = linkIn(text)
  if (await isPage(link)) await checkStartTime(link)
  else await showText(text)
}

async function showText(content: string) {
  const wantsCopy = await showModal({ title: '扫描结果', content, cancelText: '关闭', confirmText: '复制' })
  if (!wantsCopy) return
  await setClipboard(content, { quiet: true })
  void showToast({ title: '复制成功' })
}
