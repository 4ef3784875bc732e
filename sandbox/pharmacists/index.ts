/*
 * Answers the app's questions about pharmacists and keeps, per user, whether a proposal is open.
 * The propose-pharmacist lever opens it, is_tan reports it, and asking for the details of the
 * matched pharmacist closes it.
 */
import { api } from '../api'
import type { Domain } from '../domain'
import { act } from '../levers'
import { guarded, refuse, serve } from '../serve'
import { userSlice } from '../world'
import { detailsOf, samplePharmacists } from './data'

/** Whether the user has been proposed a pharmacist of his own. */
const proposal = userSlice(() => ({ isOpen: false }))

export const pharmacists: Domain = {
  routes: [
    guarded(api.pharmacist.is_tan, ({ world, user }) => ({
      head_title: '已为您匹配专属执业药师',
      sub_title: '用药疑问随时问，一对一免费解答',
      is_tan: proposal(world, user.id).isOpen ? 1 : 0,
      have_not_have_pharmacist: 1,
    })),
    serve(api.pharmacist.info, ({ world, user, query }) => {
      const matched = samplePharmacists[0]!.id
      // Whoever names none means the one that he was matched with.
      const id = query.number('id') || matched
      // Without a user there is no proposal to close; looking at another pharmacist leaves it
      // open.
      if (user && id === matched) proposal(world, user.id).isOpen = false
      return { data: detailsOf(samplePharmacists.find((one) => one.id === id) ?? refuse('药师不存在')) }
    }),
    serve(api.pharmacist.get_list, ({ query }) => {
      const wanted = query.text('ids').split(',').map(Number)
      // Filtering the samples keeps their order and drops repeats: ids "4,2,2" give 2, then 4.
      const data = samplePharmacists.filter(({ id }) => wanted.includes(id))
      return data.length ? { data } : refuse('暂无可咨询的药师')
    }),
  ],
  acts: [
    act('propose-pharmacist', '推荐专属药师', (world, { user_id }) => {
      proposal(world, Number(user_id)).isOpen = true
    }),
  ],
}
