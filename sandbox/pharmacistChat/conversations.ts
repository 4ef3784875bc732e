/*
 * Keeps each user's conversations with pharmacists, keyed by groupId, which is also the
 * pharmacist's id. A conversation is created on first use, and keep adds new messages through
 * recordOf, which supplies the id, the time and the empty fields. The unread count grows only when
 * a pharmacist speaks while no phone is listening. The notes sit beside the messages and can be
 * reset without losing any.
 */
import { ChatKind, type ChatPharmacist, type ChatRecord } from '../../contract/records/pharmacistChat'
import { samplePharmacists } from '../pharmacists/data'
import { refuse } from '../serve'
import { users } from '../users/user'
import { userSlice, type World } from '../world'
import { isListening } from './clients'
import { sampleTalks } from './data'
import { labelOf } from './labels'
import { freshNotes, type Notes } from './mind/notes'

/** The server knows of everything when it was said. */
export type KeptRecord = Required<ChatRecord>

/**
 * Whichever field is filled tells who speaks: the user, the pharmacist or, with message_data, a
 * notice.
 */
type Content = Partial<Pick<ChatRecord, 'user_content' | 'pharmacist_content' | 'message_data'>>

export interface Conversation {
  userId: number
  groupId: number
  pharmacist: ChatPharmacist
  /** The oldest first. */
  said: KeptRecord[]
  unread: number
  notes: Notes
}

const HOUR = 3600

/**
 * Picks three fields, so nothing else from the sample pharmacist travels along in the records.
 */
export function pharmacistOf(id: number): ChatPharmacist | undefined {
  const found = samplePharmacists.find((one) => one.id === id)
  return found && { id, name: found.name, avatar_url: found.avatar_url }
}

const open = (userId: number, groupId: number, pharmacist: ChatPharmacist): Conversation => ({
  userId,
  groupId,
  pharmacist,
  said: [],
  unread: 0,
  notes: freshNotes(),
})

/** Sample users have talked to pharmacists before. */
const conversations = userSlice((world, userId) => {
  // World times are in milliseconds, while message times are in seconds.
  const begun = Math.floor(world.begun / 1000)
  const talks = users(world).get(userId)?.sample ? sampleTalks : []
  return new Map(
    talks.map(({ groupId, unread, lines }) => {
      // The assertion requires each sample groupId to be the id of a sample pharmacist.
      const talk = open(userId, groupId, pharmacistOf(groupId)!)
      for (const [who, hoursAgo, content] of lines) {
        const message = { user: { user_content: content }, pharmacist: { pharmacist_content: content }, notice: { message_data: content } }
        const chat_type = who === 'notice' ? ChatKind.Began : ChatKind.Text
        // Hours may be fractions: 6.1 hours ago is 21960 seconds before the start. Rounding keeps
        // the time a whole number.
        talk.said.push(recordOf(world, talk, chat_type, message[who], Math.round(begun - hoursAgo * HOUR)))
      }
      return [groupId, { ...talk, unread }]
    }),
  )
})

/**
 * The content is spread last, so it replaces the empty defaults. The pharmacist is attached only
 * to his own messages, and the cart button shows only on goods that he sends.
 */
function recordOf(world: World, { pharmacist }: Conversation, chat_type: number, content: Content, addtime: number): KeptRecord {
  return {
    id: world.nextId(),
    chat_type,
    user_content: '',
    pharmacist_content: '',
    message_data: '',
    pharmacist: content.pharmacist_content ? pharmacist : null,
    addtime,
    add_time: labelOf(addtime),
    cart_buy_btn_show: chat_type === ChatKind.Goods && content.pharmacist_content ? 1 : 0,
    ...content,
  }
}

/** The one with the newest message first. */
export const conversationsOf = (world: World, userId: number) =>
  [...conversations(world, userId).values()]
    .filter(({ said }) => said.length)
    .sort((one, other) => other.said.at(-1)!.addtime - one.said.at(-1)!.addtime)

export function conversation(world: World, userId: number, groupId: number): Conversation {
  const known = conversations(world, userId)
  // An existing conversation is returned without looking up the pharmacist. For a new one an
  // unknown id is refused before anything is stored.
  const talk = known.get(groupId) ?? open(userId, groupId, pharmacistOf(groupId) ?? refuse('该咨询已关闭，请联系其他药师'))
  known.set(groupId, talk)
  return talk
}

/** Keeps what somebody has said, or a notice. What nobody looks at is unread. */
export function keep(world: World, talk: Conversation, chat_type: number, content: Content): KeptRecord {
  const record = recordOf(world, talk, chat_type, content, Math.floor(world.now() / 1000))
  talk.said.push(record)
  // Messages of the user and notices never count as unread.
  if (content.pharmacist_content && !isListening(world, talk)) talk.unread++
  return record
}

/** A notice would take the time label away from the first message after it. */
export const toldRecord = (record: KeptRecord): ChatRecord => (record.message_data ? { ...record, addtime: undefined } : record)

/**
 * Clears only what has been noted about the conversation; the messages and the unread count stay.
 */
export function forget(talk: Conversation) {
  talk.notes = freshNotes()
}
