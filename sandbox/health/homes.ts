/*
 * Serves an author's home: the profile with its counts, the lists of works, who follows whom, and
 * the changes that users make to their own page. Reads about somebody find that person through the
 * ids in the call, whereas the guarded changes work on the signed-in user's own home and
 * interests. Lists of works pass mayList first, which knows the owner's switches, and for visitors
 * then listedWorks. Edits write to the object from homeOf, which the profile reads too.
 */
import type { AuthorProfile, HiddenLists, ListedAuthor } from '../../contract/records/author'
import { api } from '../api'
import { hobbies } from '../interests/data'
import { interestsOf } from '../interests'
import { editMark } from '../pictures/icons'
import { rowPage } from '../rowPage'
import { guarded, refuse, serve, whole, type Call } from '../serve'
import { keepPicture } from '../uploads'
import { colourOf } from './colours'
import { countText } from './counts'
import { countOf, markedBy } from './marks'
import { authorOf, homeOf, personOf } from './people'
import { workRecord } from './record'
import { attentionType, fansOf, followedBy, switchFollow } from './relations'
import { listedWorks } from './visibility'
import { isPublished, works, type Work } from './work'
import { isRefused } from './words'

/**
 * Both are values of a query's type, but in different calls: this one for people, LIKED for marked
 * works.
 */
const FOLLOWED = 1
const LIKED = 1

/**
 * Drafts are included, so callers filter for themselves.
 */
const worksBy = (call: Call, authorId: number) => [...works(call.world).values()].filter((work) => work.authorId === authorId)

/** Counted over everything that the author has published, whoever asks. */
function success(call: Call, authorId: number) {
  const published = worksBy(call, authorId).filter(isPublished)
  const sum = (mark: 'likes' | 'collects') => published.reduce((all, work) => all + countOf(call.world, mark, work), 0)
  return { works: published.length, likes: sum('likes'), collects: sum('collects') }
}

/**
 * The query's user_id goes before attention_user_id in the body, which lets set_attention share
 * this with the reads.
 */
const personAsked = ({ world, query, body }: Call) => {
  // 0 is the platform itself, so that a missing id must not read as one.
  const id = query.number('user_id', body.number('attention_user_id', -1))
  return personOf(world, id) ?? refuse('用户不存在或已注销')
}

function profile(call: Call): AuthorProfile {
  const { world } = call
  const { id, name, avatar, badge, titles, labels } = personAsked(call)
  const { intro, background, hidden } = homeOf(world, id)
  // The sum is made from plain numbers, since countText may return text: 6,000 likes and 5,500
  // collects go out as '1.1万'. Drafts are counted for the owner, while others get 0.
  const { likes, collects } = success(call, id)
  return {
    nickname: name,
    avatar_url: avatar,
    authentication_logo: badge,
    authentication_name: titles,
    all_authentication_label: labels,
    health_center_desc: intro,
    edit_icon: editMark,
    health_background_url: background,
    attention_count: countText(followedBy(world, id).length),
    fans_count: countText(fansOf(world, id).length),
    collection_give_count: countText(likes + collects),
    drafts_count: call.user?.id === id ? worksBy(call, id).filter(({ isDraft }) => isDraft).length : 0,
    ...hidden,
  }
}

/** A hidden list goes to its owner only. */
const mayList = (call: Call, owner: number, list: keyof HiddenLists) =>
  call.user?.id === owner || homeOf(call.world, owner).hidden[list] !== 1

function ownList(call: Call, owner: number): Work[] {
  // A hidden list comes back empty rather than refused; the profile's switches tell why.
  if (!mayList(call, owner, 'is_hide_health_works')) return []
  if (call.user?.id !== owner) return listedWorks(call, ({ authorId }) => authorId === owner)
  // The owner's list bypasses listedWorks and so keeps works that were refused or taken down.
  // Drafts are left out here and appear only as a number in the profile.
  return worksBy(call, owner)
    .filter(({ isDraft }) => !isDraft)
    .sort((one, other) => other.time - one.time)
}

function markedList(call: Call, owner: number): Work[] {
  const isLiked = call.query.number('type') === LIKED
  if (!mayList(call, owner, isLiked ? 'is_hide_health_give' : 'is_hide_health_collection')) return []
  // Holds what the caller may see. The marks then set the order, and an id that is not in the map
  // flattens to nothing: marks 20, 8, 4 with 8 unseen give 20 and 4.
  const seen = new Map(listedWorks(call).map((work) => [work.id, work]))
  return markedBy(call.world, isLiked ? 'likes' : 'collects', owner).flatMap((id) => seen.get(id) ?? [])
}

/**
 * An edit may switch these names only; the literal types let a found name index home.hidden.
 */
const hideSwitches = ['is_hide_health_works', 'is_hide_health_collection', 'is_hide_health_give'] as const

export const homes = [
  serve(api.health.get_user_info, profile),
  serve(api.health.get_give_collect, (call) => {
    // The same sums as in the profile, but with likes and collects apart.
    const { works, likes, collects } = success(call, personAsked(call).id)
    return { works_num: countText(works), give_num: countText(likes), collect_num: countText(collects) }
  }),
  serve(api.health.user_article_list, (call) =>
    rowPage(ownList(call, call.query.number('user_id')), call.query, (work) => workRecord(call, work)),
  ),
  serve(api.health.user_article_ref_list, (call) =>
    rowPage(markedList(call, call.query.number('user_id')), call.query, (work) => workRecord(call, work)),
  ),

  serve(api.health.get_user_attention_type, (call) => ({
    type: attentionType(call.world, call.user?.id, personAsked(call).id),
  })),
  guarded(api.health.set_attention, (call) => {
    const { id } = personAsked(call)
    // Comes before switchFollow, so nobody ends up among his own fans.
    if (id === call.user.id) refuse('不能关注自己')
    // The full answer is written out because type stands beside data, not inside it.
    return whole({ code: 0, data: null, type: switchFollow(call.world, call.user.id, id) })
  }),
  /** Everybody gets his own lists only. */
  guarded(api.health.user_attention_fans_list, (call) => {
    const { world, user, query } = call
    // A missing type means the followed; any number other than 1 gives the fans.
    const people = (query.number('type', FOLLOWED) === FOLLOWED ? followedBy : fansOf)(world, user.id)
    return rowPage(people, query, ({ id }): ListedAuthor => {
      const { name, avatar, isRobot } = authorOf(world, id)
      return {
        user_id: id,
        nickname: name,
        avatar_url: avatar,
        health_center_desc: homeOf(world, id).intro,
        attention_type: attentionType(world, user.id, id),
        is_robot: isRobot,
      }
    })
  }),

  guarded(api.health.edit_user_info, ({ world, user, body }) => {
    const home = homeOf(world, user.id)
    const field = body.text('field')
    const list = hideSwitches.find((name) => name === field)
    // 1 hides the list, and any other value is stored as 2, which shows it.
    if (list) home.hidden[list] = body.number('value') === 1 ? 1 : 2
    else if (field !== 'health_center_desc') refuse('该资料不支持修改')
    else if (isRefused(body.text('value'))) refuse('简介中含有敏感词')
    else home.intro = body.text('value')
    return null
  }),
  guarded(api.health.upload_background, async ({ world, user, files }) => {
    // Stored once the picture is kept: if keepPicture fails, the old background stays. The new
    // address is one that get_image_color can look up among the kept files.
    homeOf(world, user.id).background = (await keepPicture(world, files.get('image'))).address
    return null
  }),
  serve(api.health.get_image_color, ({ world, body }) => colourOf(world, body.text('image_url'))),

  guarded(api.health.get_user_hobby, ({ world, user }) => {
    const { ids } = interestsOf(world, user.id)
    // The two lists split all hobbies between them, both in the order of hobbies and not in the
    // order of choosing.
    return {
      user_hobby: hobbies.filter(({ id }) => ids.includes(id)),
      recommend_hobby: hobbies.filter(({ id }) => !ids.includes(id)),
    }
  }),
  guarded(api.health.set_hobby, ({ world, user, body }) => {
    const chosen = hobbies.find(({ id }) => id === body.number('hobby_id')) ?? refuse('兴趣不存在')
    const interests = interestsOf(world, user.id)
    const isMine = interests.ids.includes(chosen.id)
    // One call both adds and removes: with ids 3 and 5, sending 5 leaves 3, and sending 5 again
    // puts it back at the end. An unknown id is refused before anything changes.
    interests.ids = isMine ? interests.ids.filter((id) => id !== chosen.id) : [...interests.ids, chosen.id]
    return null
  }),
]
