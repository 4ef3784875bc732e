import { isLoggedIn } from '@/domain/session/loginGuard'
import { storedUser } from '@/domain/session/user'
import { getClipboard, setClipboard } from '@/platform/clipboard'
import { buildLink, navigateTo } from '@/platform/pages'
import { setStorage } from '@/platform/storage'
import { whenEntered } from './entry'

/** Follows an invitation to the herb garden that the user has copied from a friend's message. */
export const goPlant = () => whenEntered(readClipboard)

async function readClipboard() {
  if (!isLoggedIn()) return
  const text = await getClipboard().catch(() => '')
  const inviter = text.includes('霁禾草药园') ? /#(.*?)#/.exec(text)?.[1] : undefined
  if (inviter === undefined) return
  setStorage('inviter', inviter)
  if (Number(inviter) === storedUser()?.id) return
  const { ok } = await navigateTo(buildLink('/pages/farm/index', { inviter }))
  if (ok) await setClipboard('', { quiet: true })
}
