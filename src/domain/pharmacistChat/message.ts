import { ChatKind, type ChatRecord, type RecommendedGoods } from '@contract/records/pharmacistChat'
import { reactive } from 'vue'
import { listIn } from '@/utils/listIn'

export interface OfferedGoods extends RecommendedGoods {
  /** Ticked, to be bought. */
  check: boolean
}

/** A message as the page keeps it. Notices of the moment have neither id nor time. */
export interface ChatMessage extends Omit<Partial<ChatRecord>, 'pharmacist_content'> {
  chat_type: number
  pharmacist_content?: string | string[] | OfferedGoods[]
  /** Names it on the screen. */
  key: string
  /** The time above it, if it needs one. */
  label: string
}

const { Text, Goods } = ChatKind
let lastNotice = 0

type Parts<Content> = Exclude<Content, string>

/** Texts for words, lists for everything else; broken parts of a list are left out. */
function readContent<Content extends string | unknown[]>(kind: number, content: Content | undefined): Content | '' {
  if (!content) return ''
  if (kind === Text || !isListed(kind)) return typeof content === 'object' ? '' : (String(content) as Content)
  const list = typeof content === 'string' ? listIn<unknown>(content) : content
  const parts = [list].flat().filter((part) => typeof part === (kind === ChatKind.Pictures ? 'string' : 'object') && part)
  return parts.length ? (parts as Parts<Content> as Content) : ''
}

const listed: number[] = [Goods, ChatKind.Pictures, ChatKind.Order, ChatKind.SelfTest]
const isListed = (kind: number) => listed.includes(kind)

/** Whoever a message comes from, only what can be drawn of it is kept. */
export function readMessage(told: Partial<ChatRecord>): ChatMessage {
  const chat_type = Number(told.chat_type)
  const content = readContent(chat_type, told.pharmacist_content)
  const recommends = chat_type === Goods && Array.isArray(content)
  return reactive({
    ...told,
    chat_type,
    user_content: readContent(chat_type, told.user_content),
    pharmacist_content: recommends ? content.map((goods) => ({ ...(goods as RecommendedGoods), check: true })) : (content as string | string[]),
    key: told.id === undefined ? `notice${++lastNotice}` : String(told.id),
    label: told.add_time ?? '',
  }) as ChatMessage
}

export const isFromUser = ({ user_content }: ChatMessage) => !!user_content && !!user_content.length

/** The conversation's pictures, those of the newest message first. */
export const picturesOf = (messages: ChatMessage[]) =>
  messages
    .filter(({ chat_type }) => chat_type === ChatKind.Pictures)
    .toReversed()
    .flatMap(({ pharmacist_content, user_content }) => [pharmacist_content, user_content].flat() as string[])
    .filter(Boolean)
