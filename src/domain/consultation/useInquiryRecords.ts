/*
 * Pages through the user's inquiries, ten at a time, and decides where a tap on one leads. The
 * chosen inquiry_type is shared: the pager's requests read it, and gotoDetail passes it on when an
 * inquiry is resumed.
 */
import type { InquiryRecord } from '@contract/records/inquiry'
import { ref } from 'vue'
import { createPager } from '@/domain/lists/pager'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { buildLink, navigateTo } from '@/platform/pages'
import { InquiryType } from './openConsultation'
import { openRemoteInquiry } from './remoteInquiry'

const LIMIT = 10
const ENDED = 2

/** The user's inquiries of one kind at a time. */
export function useInquiryRecords() {
  const inquiry_type = ref(InquiryType.Text)
  const records = createPager({
    ask: (page) =>
      getData(apiTable.medicine.quiry_chat_list, 'GET', { inquiry_type: inquiry_type.value, page, limit: LIMIT }),
    pageSize: LIMIT,
    keyOf: ({ id }) => id,
  })

  return {
    inquiry_type,
    records,
    getRecord: records.more,
    inquiry(type: InquiryType) {
      // Set before the restart, because the pager's request reads it.
      inquiry_type.value = type
      void records.restart()
    },
    /** What has ended can be read; everything else goes on with the doctor. */
    gotoDetail({ status, inquiry_id, patient_id }: InquiryRecord) {
      // Status may be 2 or '2'; the conversion lets both count as ended.
      if (Number(status) === ENDED) return void navigateTo(buildLink('/pages/onlineConsult/chatRecord/chatRecord', { inquiry_id }))
      void openRemoteInquiry({ patient_id, inquiry_type: inquiry_type.value, department_name: '', inquiry_id })
    },
  }
}
