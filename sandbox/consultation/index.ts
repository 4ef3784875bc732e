import { api } from '../api'
import type { Domain } from '../domains'
import { act } from '../levers'
import { refuse, serve } from '../serve'
import { userSlice } from '../world'
import { effectsOf, symptomGroups } from './guide'
import { departments } from './pictures'

/** What doctors have written in inquiries that the user has not opened since. */
const unread = userSlice(() => ({ count: 0 }))

export const consultation: Domain = {
  routes: [
    serve(api.medicine.category_list, () => ({ list: symptomGroups })),
    serve(api.medicine.get_effect, ({ world, query }) => ({
      list: effectsOf(world, query.number('id')) ?? refuse('分类不存在'),
    })),
    serve(api.medicine.medicine_office_list, () => ({ list: departments })),
    serve(api.medicine.chat_num, ({ world, user }) => ({ num: user ? unread(world, user.id).count : 0 })),
  ],
  acts: [
    act('write-in-inquiry', '问诊医生发来消息', (world, { user_id }) => {
      unread(world, Number(user_id)).count++
    }),
  ],
}
