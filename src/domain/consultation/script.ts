import { onScopeDispose, shallowReactive } from 'vue'
import type { ChatLine } from '@/domain/chat/chatLine'
import { storedUser } from '@/domain/session/user'
import { settings } from '@/settings'
import type { Summary } from './summary'

interface ScriptEntry {
  key: number
  /** Said by the doctor's side, or by the user. */
  doctorValue?: string
  userValue?: string
  /** Goes with the doctor's words. */
  card?: Summary
}

/** A conversation whose questions are written beforehand. */
export function createScript(onNews: () => void) {
  const chatList = shallowReactive<ScriptEntry[]>([])
  const timers = new Set<ReturnType<typeof setTimeout>>()
  onScopeDispose(() => timers.forEach(clearTimeout))

  function add(entry: Omit<ScriptEntry, 'key'>) {
    chatList.push(shallowReactive({ key: chatList.length, ...entry }))
    onNews()
  }

  return {
    chatList,
    ask: (doctorValue: string) => add({ doctorValue }),
    answer: (userValue: string) => add({ userValue }),
    summarise: (card: Summary) => add({ doctorValue: '请确认咨询信息', card }),
    /** In ms. What waits ends with the page. */
    pause: (time: number) => new Promise<void>((resolve) => timers.add(setTimeout(resolve, time))),
  }
}

export const lineOf = ({ doctorValue, userValue }: ScriptEntry): ChatLine =>
  userValue === undefined
    ? { from: 'them', avatar: settings.doctorPicture, text: doctorValue, fades: true }
    : { from: 'me', avatar: storedUser()?.avatar_url || settings.userPicture, text: userValue }
