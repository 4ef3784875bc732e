import type { VideoClass, VideoClassDetail } from '../../contract/records/videoClass'
import { onSaleAmong } from '../catalogue/addedGoods'
import { momentOf } from '../days'
import { films } from '../films'
import { tileIcon } from '../pictures/icons'
import { refuse, type Call } from '../serve'
import { slice, userSlice, type World } from '../world'
import { collections, coverOf, talks, type Talk } from './data'
import { mayWatch } from './invitations'

const HALF_HOUR = 30 * 60_000

const schedule = slice((world) => ({ openedAt: world.now() - (world.now() % HALF_HOUR), visits: new Map<number, number>() }))

/** The newest last. */
export const collectedClasses = userSlice((_world, userId) => new Set(collections[userId]))

enum Status {
  ToCome,
  Live,
  Recorded,
}

function times(world: World, { startsAfter, lasts }: Talk) {
  const start = schedule(world).openedAt + startsAfter
  const now = world.now()
  return { start, video_status: now < start ? Status.ToCome : now < start + lasts ? Status.Live : Status.Recorded }
}

function classRecord(world: World, talk: Talk): VideoClass {
  const { start, video_status } = times(world, talk)
  return {
    id: talk.id,
    video_status,
    start_time: momentOf(start).slice(5, 16),
    start_time_timestamp: Math.floor(start / 1000),
    video_cover_image: coverOf(talk),
    video_name: talk.name,
    expert_avatar_url: `/pictures/avatar/${talk.expert.face}.svg`,
    expert_name: talk.expert.name,
    expert_title: talk.expert.title,
    visit_count: talk.visits + (schedule(world).visits.get(talk.id) ?? 0),
  }
}

/** Whoever watches by invitation needs to have used its code. */
export function findTalk({ world, user, body }: Call): Talk {
  const talk = talks.find(({ id }) => id === body.number('video_class_id')) ?? refuse('课程不存在或已下架')
  if (!mayWatch(world, user, talk)) refuse('该课程凭邀请码观看')
  return talk
}

export function visit(call: Call): VideoClassDetail {
  const { world, user } = call
  const talk = findTalk(call)
  const { visits } = schedule(world)
  // Whoever waits for the beginning looks again and again.
  if (times(world, talk).video_status !== Status.ToCome) visits.set(talk.id, (visits.get(talk.id) ?? 0) + 1)
  const record = classRecord(world, talk)
  const goods = onSaleAmong(world, talk.goods)
  return {
    ...record,
    video_url: record.video_status === Status.ToCome ? '' : films[talk.film].url,
    show_video_goods: goods.length ? 1 : 0,
    video_goods: goods.map(({ id, title, pictures, variants }) => ({
      id,
      cover_pic: pictures[0],
      name: title,
      attr: variants[0].attrs.map(({ attr_name }) => attr_name).join(' '),
    })),
    is_favorite: user && collectedClasses(world, user.id).has(talk.id) ? 1 : 0,
    floating_ball_url: talk.ball ? tileIcon('heart', 'coral') : '',
    floating_ball_link: talk.ball?.link ?? '',
    show_floating_ball: talk.ball ? 1 : 0,
  }
}

/** For the blocks that list them. */
export const listedClasses = (world: World, ids: number[]) =>
  ids.map((id) => classRecord(world, talks.find((talk) => talk.id === id)!))
