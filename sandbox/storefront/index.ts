/*
 * Serves the decorated pages and the small requests around them, and tells the desk which topics
 * and popups are up. Page requests go through pageFor, which picks the builder by id, refuses
 * withdrawn topics and adds the browsing reward. The medicine sets and the title settings take the
 * same way, so they too are refused once their page is withdrawn.
 */
import { api } from '../api'
import type { DecoratedPage } from '../../contract/records/decoratedPage'
import type { Domain } from '../domain'
import { switchFor } from '../levers'
import { isWithdrawn } from '../links'
import { reviewers } from '../reviews/data'
import { guarded, refuse, serve, type Call } from '../serve'
import { sampleUsers } from '../users/data'
import { userSlice, type World } from '../world'
import { browseReward, receiveReward } from './browseRewards'
import { home } from './home'
import { isPopupUp, switchHomePopup } from './homePopup'
import { allSets } from './medicineSets'
import { likedPage } from './likes'
import { shareInfo } from './shareInfo'
import { showcase } from './showcase'
import { topics } from './topics'

/** What the app asks for before it knows the home page's own id. */
const HOME = -1

/**
 * The later entries win: should topics hold a page 1 or 5, home and showcase replace it.
 */
const pages: typeof topics = { ...topics, 1: home, 5: showcase }

function pageFor(call: Call): DecoratedPage {
  const asked = call.query.number('page_id', HOME)
  // A missing page_id reads as -1 and becomes 1; other ids stay as asked.
  const id = asked === HOME ? 1 : asked
  const page = pages[id]
  // Checked before the page is built, so a withdrawn topic costs no work and earns no reward.
  if (!page || isWithdrawn(call.world, id)) refuse('这个专题已经结束，去首页看看别的吧')
  // The reward is spread over the finished page because builders don't know what this user has
  // already received.
  return { ...page(call), page_view: browseReward(call, id) }
}

/** Topics that links lead to; the others stand in their tabs. */
const topicNames: Record<number, string> = { 2: '换季护理节', 3: '营养补给站', 4: '爸妈健康月', 5: '霁禾逛不停', 6: '活动中心', 20: '健康课堂' }

/** What the shop can put up and take down, each with the act that does it. */
const switches = (world: World) => [
  switchFor(switchHomePopup, isPopupUp(world)),
  ...Object.entries(topicNames).map(([page_id, title]) => {
    const isOn = !isWithdrawn(world, Number(page_id))
    // Names the act that would reverse the present state: a topic that is on offers its
    // withdrawal.
    return { title, isOn, act: isOn ? 'withdraw-topic' : 'open-topic', fields: { page_id } }
  }),
]

const WATCH_GUIDE = 'watch_connect'
/** The one sample user who has not seen the guide; it would cover the others' home page. */
const NEWCOMER = 2018

/**
 * Users outside the samples count as not having seen it, so they are shown the guide too.
 */
const hasSeenGuide = (id: number) => id !== NEWCOMER && sampleUsers.some((user) => user.id === id)
/**
 * The starting set for each user; guide_report adds to it later.
 */
const finishedGuides = userSlice((_world, userId) => new Set(hasSeenGuide(userId) ? [WATCH_GUIDE] : []))

export const storefront: Domain = {
  routes: [
    serve(api.default.index, pageFor),
    receiveReward,
    serve(api.default.parts_list, (call) => allSets(call, pageFor(call))),
    serve(api.default.template_info, (call) => pageFor(call).template_base_info),
    serve(api.special.template_share_info, ({ query }) => shareInfo[query.number('page_id')] ?? refuse('该页面没有分享信息')),
    serve(api.default.guess_like_list, (call) => likedPage(call, Math.max(1, Math.floor(call.query.number('page', 1))))),
    serve(api.default.roll_order, () => ({
      order: reviewers.map((name) => ({ nickname: `${name[0]}***${name.at(-1)}` })),
      order_time: 5,
    })),
    guarded(api.default.guide_check, ({ world, user, query }) => ({
      show: !finishedGuides(world, user.id).has(query.text('guide_code')),
    })),
    guarded(api.default.guide_report, ({ world, user, body }) => {
      // A set makes repeated reports harmless.
      finishedGuides(world, user.id).add(body.text('guide_code'))
      return null
    }),
  ],
  acts: [switchHomePopup],
  // The switches are worked out anew for each request, so they show the present state.
  desk: (app, world) => void app.get('/storefront', (c) => c.json(switches(world))),
}
