/*
 * Keeps a mailbox for each user of a world: the service desk's entry, system messages, and how far
 * the user has read what others did. tell and the counting functions reach it through mailboxOf,
 * so a message told to a user shows in the next count. The unread total joins three sources:
 * counters kept here, the counters of the chats, and interactions newer than the reading mark.
 */
import type { ServiceEntry, SystemMessage } from '../../contract/records/messages'
import { interactionsOf, readUntil } from '../health/interactions'
import { conversationsOf } from '../pharmacistChat/conversations'
import { users } from '../users/user'
import { userSlice, type World } from '../world'
import { systemSamples, welcome } from './data'

const HOUR = 3_600_000
const UNREAD_INTERACTIONS = 4

/** As kept: with its time, not yet with the text for it. */
type Kept<Message, TimeField extends keyof Message> = Omit<Message, TimeField> & { time: number }

interface Mailbox {
  service: ServiceEntry
  /** The newest first. */
  system: (Kept<SystemMessage, 'add_time_format'> & { id: number })[]
  /** Until when the user has read what others did. */
  interactionsRead: number
  /**
   * A counter of its own, not derived from the list, so whoever adds a message must raise it too,
   * as tell does.
   */
  unread: { system: number }
}

/** Sample users have been with the shop for a while; the others are greeted. */
export const mailboxOf = userSlice((world, userId): Mailbox => {
  // A user id that is not registered gives an empty object: he counts as new and is greeted as of
  // the world's beginning.
  const { sample: isKnown = false, joined = world.begun } = users(world).get(userId) ?? {}
  return {
    service: {
      qiyu_id: '3000',
      qiyu_name: '在线客服',
      qiyu_image: '/pictures/avatar/service.svg',
      no_read_count: 0,
      add_time: '',
      content: '药品、订单、售后，有问题随时问我',
    },
    system: systemMessages(isKnown, isKnown ? world.begun : joined),
    interactionsRead: isKnown ? readUntil(world, userId, UNREAD_INTERACTIONS) : 0,
    unread: { system: isKnown ? 3 : 1 },
  }
})

/**
 * Ids run from 1 within each mailbox, and a sample without a page gets an empty pageurl. With
 * hoursAgo at 2, a message is dated 7,200,000 ms before the given moment.
 */
const systemMessages = (isKnown: boolean, now: number): Mailbox['system'] =>
  (isKnown ? systemSamples : [welcome]).map(([title, content, hoursAgo, pageurl = ''], i) => ({
    id: i + 1,
    title,
    content,
    pageurl,
    time: now - hoursAgo * HOUR,
  }))

/**
 * Putting the message in front keeps the newest first. The time is set after the spread, so the
 * world's clock decides it.
 */
export function tell(world: World, userId: number, message: Omit<SystemMessage, 'add_time_format'>) {
  const { system, unread } = mailboxOf(world, userId)
  system.unshift({ id: world.nextId(), ...message, time: world.now() })
  unread.system++
}

/**
 * An interaction at exactly the reading mark counts as read. New users have a mark of 0.
 */
export const unreadInteractions = (world: World, userId: number) =>
  interactionsOf(world, userId).filter(({ time }) => time > mailboxOf(world, userId).interactionsRead).length

/**
 * The sum starts from the service desk's own count, so that is included even when there are no
 * chats.
 */
export function unreadOf(world: World, userId: number) {
  const { service, unread } = mailboxOf(world, userId)
  const ofChats = conversationsOf(world, userId).reduce((sum, chat) => sum + chat.unread, service.no_read_count)
  return ofChats + unread.system + unreadInteractions(world, userId)
}
