/*
 * Keeps, per world, which topic pages operators have withdrawn, and refuses the opening check for
 * those. Two acts fill and empty that set, and isWithdrawn lets other modules ask it too. A fixed
 * page address for login_status is served beside it.
 */
import { api } from '../api'
import type { Domain } from '../domain'
import { act } from '../levers'
import { guarded, refuse, serve } from '../serve'
import { slice, type World } from '../world'

/** What operators have taken back; everything else that a link names is open. */
const withdrawnTopics = slice(() => new Set<number>())

export const isWithdrawn = (world: World, page_id: number) => withdrawnTopics(world).has(page_id)

/**
 * The acts receive page_id as text and convert it, since the set is searched by number.
 */
export const links: Domain = {
  routes: [
    serve(api.default.check_time_start, ({ world, query }) => {
      if (isWithdrawn(world, query.number('page_id'))) refuse('暂未发布')
      return null
    }),
    guarded(api.user.login_status, () => ({ code: '/pages/lumoraWebview/lumoraWebview?type=3&url=/site/%23/service' })),
  ],
  acts: [
    act('withdraw-topic', '下架专题', (world, { page_id }) => void withdrawnTopics(world).add(Number(page_id))),
    act('open-topic', '上架专题', (world, { page_id }) => void withdrawnTopics(world).delete(Number(page_id))),
  ],
}
