import { LOGIN_ENDED } from '@contract/api/endpoint'
import type { Id } from '@contract/records/id'
import { shallowReactive } from 'vue'
import { checkStartTime } from '@/domain/links/dispatcher'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { clickLogin } from '@/domain/session/loginGuard'
import { oneAtATime } from '@/utils/oneAtATime'

/** Where a code is asked for; it is good there only. */
interface Gate {
  temp_id: Id
  invite_code_id: Id | undefined
}

/** Links to a talk come without the folder of all pages. */
export const classLink = (url: string) =>
  url.includes('videoClassDetail') && !/^\/?pages\//.test(url) ? `/pages${url.startsWith('/') ? '' : '/'}${url}` : url

/** The card that lets those in who have a code. */
export function useInviteCode(gate: () => Gate) {
  const card = shallowReactive({ isOpen: false, code: '', error: '' })

  const clear = () => Object.assign(card, { code: '', error: '' })

  function close() {
    card.isOpen = false
    clear()
  }

  async function check() {
    if (!clickLogin()) return
    const { temp_id, invite_code_id } = gate()
    const fields = { temp_id, invite_code: card.code, invite_code_id }
    const reply = await answerToTap(getData_silent(apiTable.video_class.check_invite_code, 'POST', fields))
    // Whoever has closed the card meanwhile wants to stay.
    if (!reply || reply.code === LOGIN_ENDED || !card.isOpen) return
    if (reply.code !== 0) {
      card.error = reply.msg ?? ''
      return
    }
    close()
    await checkStartTime(classLink(reply.data.url))
  }

  return { card, clear, close, submit: oneAtATime(check) }
}
