/*
 * Connects the app's consultation calls to the inquiries, the symptom guide and the prescriptions.
 * The routes find the user's inquiry first and leave its course to inquiries.ts; the inquiry's own
 * page talks to the desk instead, by the key that quick_inquiry puts into the address. An act lets
 * a doctor's message be added from outside the conversation.
 */
import { api } from '../api'
import type { Domain } from '../domain'
import { act } from '../levers'
import { isPaid } from '../orders/order'
import { pageOf } from '../paging'
import { findPatient } from '../patients/patients'
import { sumOf } from '../pricing/shares'
import { guarded, refuse, serve, type UserCall } from '../serve'
import { config } from './data'
import { effectsOf, symptomGroups } from './guide'
import { findInquiry, inquiriesOf, isEnded, openInquiry, unreadIn } from './inquiries'
import { inquiryDesk } from './inquiryDesk'
import { departments } from './pictures'
import { prescriptionOrder, writtenPrescription } from './prescribed'
import { entriesOf, recordOf } from './records'

/**
 * The inquiry type that is assumed when a call names none.
 */
const TEXT = 1

/** A new inquiry, or the one that is named. */
function inquiryFor({ world, user, body }: UserCall) {
  // An id of 0 counts as none and leads on to a new inquiry.
  if (body.number('inquiry_id')) return findInquiry(world, user.id, body.number('inquiry_id'))
  const patient = findPatient(world, user.id, body.number('patient_id'))
  // Checked before anything is opened, so a refusal leaves no inquiry behind.
  if (Number(patient.is_certification) !== 1) refuse(`${patient.name}未通过实名认证，请点击修改个人信息核对`)
  return openInquiry(world, user.id, {
    patient,
    type: body.number('inquiry_type', TEXT),
    department: body.text('department_name'),
  })
}

export const consultation: Domain = {
  routes: [
    serve(api.medicine.category_list, () => ({ list: symptomGroups })),
    serve(api.medicine.get_effect, ({ world, query }) => ({
      list: effectsOf(world, query.number('id')) ?? refuse('分类不存在'),
    })),
    serve(api.medicine.medicine_office_list, () => ({ list: departments })),
    serve(api.medicine.chat_num, ({ world, user }) => ({
      num: user ? sumOf(inquiriesOf(world, user.id).map((inquiry) => unreadIn(world, inquiry))) : 0,
    })),
    serve(api.doctor_visit.config, () => config),
    guarded(api.medicine.quick_inquiry, (call) => ({
      data: { remoteInquiryUrl: `/site/#/inquiry?key=${inquiryFor(call).key}` },
    })),
    guarded(api.medicine.quiry_chat_list, ({ world, user, query, now }) => {
      const all = inquiriesOf(world, user.id)
      // Opening the list marks inquiries of both types and on all pages as read, hence the loop
      // before filtering and paging. An answer that is due later than `now` still counts as unread
      // once it arrives.
      for (const inquiry of all) inquiry.readAt = now
      const ofKind = all.filter(({ type }) => type === query.number('inquiry_type', TEXT))
      const { list, page_count } = pageOf(ofKind, query, query.number('limit', 10))
      return { list: list.map((inquiry) => recordOf(world, inquiry)), page_count }
    }),
    guarded(api.medicine.chat_record, ({ world, user, query }) => ({
      list: entriesOf(world, findInquiry(world, user.id, query.number('inquiry_id'))),
    })),
    guarded(api.medicine.order_inquiry_id, ({ world, user, query }) => {
      // Searched among the user's own inquiries, so an id of somebody else's is refused.
      const inquiry = findInquiry(world, user.id, query.number('inquiry_id'))
      const order = prescriptionOrder(world, inquiry)
      return { order_id: order.id, is_pay: isPaid(order) ? 1 : 0, img_file_url: writtenPrescription(inquiry) }
    }),
  ],
  acts: [
    act('write-in-inquiry', '问诊医生发来消息', (world, { user_id, text }) => {
      // The list has the newest first, so of several open inquiries the newest gets the message.
      const open = inquiriesOf(world, Number(user_id)).find((inquiry) => !isEnded(world, inquiry))
      if (!open) refuse('没有进行中的问诊')
      // Added directly rather than through `say`, so it calls forth no reply and leaves a
      // prescription as it is. It can be heard at once, and an empty text gets the standard
      // question.
      open.said.push({ by: 'doctor', at: world.now(), text: text || '今天感觉好些了吗？' })
    }),
  ],
  desk: inquiryDesk,
}
