import type { ChatGroup, Interaction, ServiceEntry, SystemMessage } from '../../contract/records/messages'
import { works } from '../health/works'
import { samplePharmacists } from '../pharmacists/data'
import { users } from '../users/user'
import { userSlice, type World } from '../world'
import { chatSamples, interactionSamples, systemSamples, welcome } from './data'

const HOUR = 3_600_000
const FOLLOWED = '2'

/** As kept: with its time, not yet with the text for it. */
type Kept<Message, TimeField extends keyof Message> = Omit<Message, TimeField> & { time: number }

export interface Mailbox {
  service: ServiceEntry
  chats: Kept<ChatGroup, 'add_time'>[]
  /** The newest first, here and below. */
  system: (Kept<SystemMessage, 'add_time_format'> & { id: number })[]
  interactions: Kept<Interaction, 'add_time_format'>[]
  unread: { system: number; interactions: number }
}

/** Sample users have been with the shop for a while; the others are greeted. */
export const mailboxOf = userSlice((world, userId): Mailbox => {
  const now = world.now()
  const isKnown = !!users(world).get(userId)?.sample
  return {
    service: {
      qiyu_id: '3000',
      qiyu_name: '在线客服',
      qiyu_image: '/pictures/avatar/service.svg',
      no_read_count: 0,
      add_time: '',
      content: '药品、订单、售后，有问题随时问我',
    },
    chats: isKnown ? sampleChats(now) : [],
    system: systemMessages(isKnown, now),
    interactions: isKnown ? sampleInteractions(now) : [],
    unread: { system: isKnown ? 3 : 1, interactions: isKnown ? 4 : 0 },
  }
})

const systemMessages = (isKnown: boolean, now: number): Mailbox['system'] =>
  (isKnown ? systemSamples : [welcome]).map(([title, content, hoursAgo, pageurl = ''], i) => ({
    id: i + 1,
    title,
    content,
    pageurl,
    time: now - hoursAgo * HOUR,
  }))

const sampleChats = (now: number): Mailbox['chats'] =>
  chatSamples.flatMap(([pharmacistId, text, hoursAgo, no_read_count]) =>
    samplePharmacists
      .filter(({ id }) => id === pharmacistId)
      .map(({ id, name, avatar_url, group_id, pharmacist_id }) => ({
        id,
        group_id,
        pharmacist_id,
        group_name: `${name}药师`,
        avatar_url,
        pharmacist_content: text,
        no_read_count,
        time: now - hoursAgo * HOUR,
      })),
  )

const fans = [...new Set(interactionSamples.map(([, name]) => name))]

const sampleInteractions = (now: number): Mailbox['interactions'] =>
  interactionSamples.map(([message_type, user_name, face, hoursAgo, workId, content = '']) => {
    const work = works.find(({ id }) => id === workId && message_type !== FOLLOWED)
    return {
      message_type,
      user_id: 2001 + fans.indexOf(user_name),
      user_name,
      avatar_url: `/pictures/avatar/${face}.svg`,
      is_robot: 0,
      article_id: work?.id ?? 0,
      have_video: work?.isVideo ? 1 : 0,
      cover_image: work?.cover ?? '',
      content,
      time: now - hoursAgo * HOUR,
    }
  })

export function unreadOf(world: World, userId: number) {
  const { service, chats, unread } = mailboxOf(world, userId)
  const ofChats = [service, ...chats].reduce((sum, { no_read_count }) => sum + no_read_count, 0)
  return ofChats + unread.system + unread.interactions
}
