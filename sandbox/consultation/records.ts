/*
 * Shapes an inquiry and its conversation into the records that the app reads. Both functions only
 * read, and take their state from the inquiry and the world at the time of the call.
 */
import type { InquiryEntry, InquiryRecord } from '../../contract/records/inquiry'
import { momentOf } from '../days'
import { users } from '../users/user'
import type { World } from '../world'
import { heardOf, isEnded, type Inquiry } from './inquiries'

/**
 * Cutting three characters drops the seconds: 2026-03-08 09:30:00 becomes 2026-03-08 09:30.
 */
export const recordOf = (world: World, inquiry: Inquiry): InquiryRecord => ({
  id: inquiry.id,
  inquiry_id: inquiry.id,
  patient_id: inquiry.patient.id,
  face_image: inquiry.doctor.face,
  doctor_name: inquiry.doctor.name,
  addtime: momentOf(inquiry.startedAt).slice(0, -3),
  status: isEnded(world, inquiry) ? 2 : 1,
  patient_illDesc: inquiry.patient.symptom,
})

export function entriesOf(world: World, inquiry: Inquiry): InquiryEntry[] {
  // A user who is not found gets an empty avatar instead of stopping the whole conversation.
  const { avatar_url = '' } = users(world).get(inquiry.userId) ?? {}
  return heardOf(world, inquiry).map(({ by, text, card }) =>
    by === 'user'
      ? { avatar: avatar_url, user_content: { text } }
      : { avatar: inquiry.doctor.face, doctor_content: { text, data: card } },
  )
}
