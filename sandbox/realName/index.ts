/*
 * Keeps the people a user has named for restricted medicines and takes the declaration made before
 * buying one. A person has to be added first, since the declaration refers to him by id; both
 * routes work on the same list per user. What the buyer declares about health and address is
 * judged by `register`, after the persons have been checked here.
 */
import type { RealNameChoices } from '../../contract/records/realNamePerson'
import { readIDCard } from '../../contract/wire/idCard'
import { api } from '../api'
import type { Domain } from '../domain'
import { guarded, refuse } from '../serve'
import { userSlice } from '../world'
import { symptoms } from './data'
import { isPerson } from './register'
import { register } from './registration'

/** The newest first, so that a form starts with the person of the last time. */
const persons = userSlice((): RealNameChoices['list'] => [])

export const realName: Domain = {
  routes: [
    guarded(api.antiepidemic.add, (call) => {
      const { world, user, body } = call
      // Looks only among this user's own persons, so an id from somebody else's list is refused
      // like an unknown one.
      const holds = (field: string) => persons(world, user.id).some(({ id }) => id === body.number(field))
      if (!holds('drug_user_id')) refuse('请填写用药人')
      // A buyer has to be named only when he is not the patient himself.
      if (body.number('is_self') !== 1 && !holds('buy_drug_user_id')) refuse('请填写购药人')
      return register(call)
    }),
    guarded(api.antiepidemic.antiepidemic_user_list, ({ world, user }) => ({
      symptom: symptoms,
      list: persons(world, user.id),
    })),
    guarded(api.antiepidemic.antiepidemic_user_add, ({ world, user, body, now }) => {
      const [full_name, id_card] = [body.text('full_name'), body.text('id_card')]
      const holder = readIDCard(id_card, new Date(now))
      if (!holder || !isPerson(full_name, id_card)) refuse('姓名与身份证号码不一致，请核对后重试')
      const { age } = holder
      const sex = holder.sex === 'female' ? 1 : 0
      const type = body.number('type') === 1 ? 1 : 2
      const known = persons(world, user.id)
      // The same card may stand twice, once for each `type`; only card and type together make a
      // duplicate.
      const place = known.findIndex((person) => person.id_card === id_card && person.type === type)
      const [old] = place < 0 ? [] : known.splice(place, 1)
      // A person entered again moves to the front with new details but keeps his id, so forms that
      // hold the id still find him.
      const id = old?.id ?? world.nextId()
      known.unshift({ id, full_name, id_card, sex, age, type })
      return { id, sex, age }
    }),
  ],
}
