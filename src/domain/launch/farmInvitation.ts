import { inviterIn } from '@/domain/farm/invitationText'
import { isLoggedIn } from '@/domain/session/loginGuard'
import { storedUser } from '@/domain/session/user'
import { getClipboard, setClipboard } from '@/platform/clipboard'
import { buildLink, navigateTo, topPage } from '@/platform/pages'
import { setStorage } from '@/platform/storage'
import { sameId } from '@/utils/sameId'
import { whenEntered } from './entry'

/** Follows an invitation to the herb garden that the user has copied from a friend's message. */
export const goPlant = () => whenEntered(readClipboard)

/** The app begins afresh behind it, and would close the garden. */
const INTERESTS = 'pages/interest/interest'
const GARDEN = 'pages/farm/index'

async function readClipboard() {
  if (!isLoggedIn() || topPage()?.route === INTERESTS) return
  const text = await getClipboard().catch(() => '')
  const inviter = inviterIn(text)
  if (inviter === undefined) return
  setStorage('inviter', inviter)
  if (sameId(inviter, storedUser()?.id)) return
  const isThere = topPage()?.route === GARDEN
  if (isThere || (await navigateTo(buildLink(`/${GARDEN}`, { inviter }), { waits: true })).ok) await setClipboard('', { quiet: true })
}
