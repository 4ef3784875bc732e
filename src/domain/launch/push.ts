import { jumpPage } from '@/domain/links/jumpPage'
import { isLoggedIn } from '@/domain/session/loginGuard'
import { redirectTo, topPage } from '@/platform/pages'
import { createNotification, getBadge, onPushClick, onPushReceive, setBadge, type PushMessage } from '@/platform/push'
import { getSystemInfo } from '@/platform/systemInfo'
import { globalData } from '@/store/globalData'
import { isEntered, whenEntered } from './entry'

const OPEN_DELAY = 1000

const isIos = () => getSystemInfo().platform === 'ios'

export function handlePush() {
  onPushClick(follow)
  onPushReceive(notify)
}

function follow({ payload }: PushMessage) {
  globalData.ismsg = true
  const open = isLoggedIn() ? () => openPage(pageOf(payload)) : restart
  setTimeout(open, OPEN_DELAY)
  if (isIos()) setBadge(getBadge() - 1)
}

function openPage(link: string) {
  if (!link) return
  whenEntered(async () => {
    const before = topPage()
    await jumpPage(link, { waits: true })
    const page = topPage()
    if (page && page !== before) globalData.msgPage = page.id
  })
}

/** A visitor begins at the start page, unless it shows already. */
function restart() {
  if (isEntered()) void redirectTo('/')
}

/** The payload is a record or its JSON text, and comes from outside. */
function pageOf(payload: unknown): string {
  try {
    const record: unknown = typeof payload === 'string' ? JSON.parse(payload) : payload
    return record && typeof record === 'object' && 'pageurl' in record ? String(record.pageurl) : ''
  } catch {
    return ''
  }
}

/** An iPhone leaves it to the app to show a message that arrives while it runs. */
function notify({ aps, type, content = '', payload, title }: PushMessage) {
  if (isIos() && !aps && type === 'receive') void createNotification(content, JSON.stringify(payload), title)
  else console.info('Push message received')
}
