import type { DoctorQuestion, OpeningLine, QuestionItem } from '@contract/records/doctorQuestion'
import type { ChatLine } from '@/domain/chat/chatLine'
import { storedUser } from '@/domain/session/user'
import { settings } from '@/settings'
import { shopDate } from '@/utils/dates'

const HOUR = 3_600_000
const DAY = 24 * HOUR
const TURNS = 20

/** A bubble of the conversation. */
export interface QuestionBubble {
  key: string
  from: 'd' | 'p'
  text?: string
  picture?: string
}

interface ReadQuestion {
  /** When it was asked, in ms. */
  started: number
  opening: QuestionBubble[]
  said: QuestionBubble[]
  turns: number
  isClosed: boolean
  doctor: string
}

export const openingBubbles = (lines: OpeningLine[]): QuestionBubble[] =>
  lines.map(({ type, value }, i) => ({ key: `opening${i}`, from: type, text: value }))

/** Undefined without entries; throws when one cannot be read. */
export function readQuestion({ content, problem, jh_content, doctor }: DoctorQuestion): ReadQuestion | undefined {
  const [question, ...entries] = content.map((entry) => ({ ...entry, items: JSON.parse(entry.content) as QuestionItem[] }))
  if (!question) return undefined
  return {
    started: Number(question.created_time_ms),
    opening: openingBubbles(jh_content),
    said: entries.flatMap(({ type, items }, i) =>
      items.flatMap((item, j): QuestionBubble[] => {
        const bubble = { key: `${i}-${j}`, from: type }
        if (item.type === 'text') return [{ ...bubble, text: item.text }]
        return item.type === 'image' ? [{ ...bubble, picture: item.file }] : []
      }),
    ),
    turns: Number(problem.interaction),
    isClosed: ['c', 'p'].includes(problem.status),
    doctor: doctor ? doctor.name : '',
  }
}

function remainingText(elapsed: number) {
  // A clock that is behind makes no more than a day of it.
  const left = Math.min(DAY, Math.max(0, DAY - elapsed))
  return left >= HOUR ? `${Math.floor(left / HOUR)}时` : `${Math.floor(left / 60_000)}分`
}

/** When the question closes by itself. */
export function closingLine({ started, turns, isClosed }: ReadQuestion, now: number) {
  return isClosed ? '问题已关闭' : `${remainingText(now - started)}或${TURNS - turns}次对话后问题会关闭`
}

/** Such as 2026年1月9日7时5分, by the shop's clock as in the list of questions. */
export function askedAt({ started }: ReadQuestion) {
  const date = shopDate(started)
  return `${date.getFullYear()}年${date.getMonth() + 1}月${date.getDate()}日${date.getHours()}时${date.getMinutes()}分`
}

export const lineOf = ({ from, text, picture }: QuestionBubble): ChatLine => ({
  from: from === 'p' ? 'me' : 'them',
  avatar: from === 'p' ? storedUser()?.avatar_url || settings.userPicture : settings.doctorPicture,
  text,
  pictures: picture ? [picture] : undefined,
})
