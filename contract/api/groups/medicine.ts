/*
 * Gathers the calls behind a medical inquiry: symptoms and departments under `category/`,
 * inquiries and their chats under `taozi/order/`, and an identity card check under `patient/`.
 */
import type { Department, SymptomEffect, SymptomGroup } from '../../records/consultation'
import type { InquiryEntry, InquiryRecord, PrescriptionOrder } from '../../records/inquiry'
import type { Patient } from '../../records/patient'
import type { Bases } from '../endpoint'

/**
 * `quick_inquiry` declares a further `data` level inside its reply type, so the URL lies one step
 * deeper than in a flat reply. `checkCardno` promises just three fields of `Patient`.
 */
export const medicine = ({ api }: Bases) => ({
  get_effect: api<{ list: SymptomEffect[] }>('category/get-effect'),
  quick_inquiry: api<{ data: { remoteInquiryUrl: string } }>('taozi/order/quick-inquiry'),
  quiry_chat_list: api<{ list: InquiryRecord[]; page_count: number }>('taozi/order/quiry-chat-list'),
  order_inquiry_id: api<PrescriptionOrder>('taozi/order/order-inquiry-id'),
  category_list: api<{ list: SymptomGroup[] }>('category/list'),
  category_child_list: api('category/get-category-by-id'),
  medicine_office_list: api<{ list: Department[] }>('category/department-list'),
  checkCardno: api<Pick<Patient, 'name' | 'sex' | 'birth'>>('patient/patient/card-no'),
  chat_num: api<{ num: number }>('taozi/order/read-chat'),
  chat_record: api<{ list: InquiryEntry[] }>('taozi/order/chat-list'),
})
