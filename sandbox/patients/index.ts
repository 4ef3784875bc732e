/*
 * Connects the patient routes to the functions in patients.ts, handing each the requesting user's
 * id so that it works on that user's list alone. The allergy list needs no user, and the card
 * check compares names with numbers without storing anything.
 */
import { readIDCard } from '../../contract/wire/idCard'
import { api } from '../api'
import type { Domain } from '../domain'
import { isPerson } from '../realName/register'
import { guarded, refuse, serve, whole } from '../serve'
import { allergies } from './data'
import { findPatient, makeDefaultPatient, patientsOf, removePatient, savePatient } from './patients'

export const patients: Domain = {
  routes: [
    guarded(api.user.information, ({ world, user }) => ({ list: patientsOf(world, user.id) })),
    guarded(api.user.compileinfo, ({ world, user, query }) => findPatient(world, user.id, query.number('id'))),
    guarded(api.user.addpharmacy, ({ world, user, body }) => {
      // The id goes beside data rather than inside it, hence the complete answer through whole.
      // Sex, age and birth are sent back because they come from the card number, not from the
      // form.
      const { id, sex, age, birth } = savePatient(world, user.id, body)
      return whole({ code: 0, msg: '保存成功', id: Number(id), data: { sex, age, birth } })
    }),
    guarded(api.user.tacitly, ({ world, user, body }) => makeDefaultPatient(world, user.id, body.number('id'))),
    guarded(api.user.removetacit, ({ world, user, body }) => removePatient(world, user.id, body.number('id'))),
    serve(api.user.drug_allergy, () => ({ list: allergies })),
    guarded(api.medicine.checkCardno, ({ body }) => {
      const [name, cardNo] = [body.text('name'), body.text('card_no')]
      const [guardian, guardianCardNo] = [body.text('guardian_name'), body.text('guardian_card_no')]
      const holder = readIDCard(cardNo)
      if (!holder || !isPerson(name, cardNo)) refuse('姓名与身份证号不一致，请核对后重试')
      // A guardian is optional: the pair is compared only when a guardian's card number was sent.
      if (guardianCardNo && !isPerson(guardian, guardianCardNo)) refuse('监护人姓名与身份证号不一致，请核对后重试')
      return { name, sex: holder.sex === 'female' ? 1 : 0, birth: holder.birthday }
    }),
  ],
}
