/*
 * Works out what others have done around an author from the comments, marks and follows that other
 * modules keep; nothing is stored here. interactionsOf turns them into records of one shape, drops
 * the author's own doings and sorts the rest by time. readUntil then picks from that order the
 * moment up to which a sample user has read.
 */
import type { Interaction, InteractionType } from '../../contract/records/messages'
import type { World } from '../world'
import { commentsOn } from './comments'
import { marksOf } from './marks'
import { authorOf } from './people'
import { fansOf } from './relations'
import { isPublished, works, type Work } from './work'

type KeptInteraction = Omit<Interaction, 'add_time_format'> & { time: number }

/**
 * A follow concerns no work, so its record gets article_id 0, have_video 0 and an empty
 * cover_image.
 */
function interaction(world: World, type: InteractionType, userId: number, time: number, work?: Work, content = ''): KeptInteraction {
  const { name, avatar, isRobot } = authorOf(world, userId)
  return {
    message_type: type,
    user_id: userId,
    user_name: name,
    avatar_url: avatar,
    is_robot: isRobot,
    article_id: work?.id ?? 0,
    have_video: work?.hasFilm ? 1 : 0,
    cover_image: work?.cover?.address ?? '',
    content,
    time,
  }
}

/** What others have done with an author's works and who follows him, the latest first. */
export function interactionsOf(world: World, authorId: number): KeptInteraction[] {
  const own = [...works(world).values()].filter((work) => work.authorId === authorId && isPublished(work))
  const marked = (type: InteractionType, mark: 'likes' | 'collects') =>
    own.flatMap((work) => [...marksOf(world, mark, work.id)].map(([who, time]) => interaction(world, type, who, time, work)))
  return [
    ...own.flatMap((work) =>
      commentsOn(world, work.id).map(({ userId, time, content }) => interaction(world, '1', userId, time, work, content)),
    ),
    ...fansOf(world, authorId).map(({ id, time }) => interaction(world, '2', id, time)),
    ...marked('3', 'likes'),
    ...marked('4', 'collects'),
  ]
    .filter(({ user_id }) => user_id !== authorId)
    .sort((one, other) => other.time - one.time)
}

/** Sample users come back to a few things that they have not read yet. */
export function readUntil(world: World, authorId: number, unread: number) {
  // With unread = 3, before[3] is the fourth latest, which leaves three ahead of it. A list of
  // three or fewer gives 0, a time before them all.
  const before = interactionsOf(world, authorId).filter(({ time }) => time < world.begun)
  return before[unread]?.time ?? 0
}
