/*
 * Loads one inquiry by its id and turns its rows into chat lines. The loader keeps only rows with
 * something to show, and lineOf decides whose side each is on. The order that came of the inquiry
 * is not kept: both checkOrder and previewImg fetch it through prescription when tapped.
 */
import type { InquiryEntry, InquiryMedicine } from '@contract/records/inquiry'
import type { ChatLine } from '@/domain/chat/chatLine'
import { createLoader } from '@/domain/loading/loader'
import { shopOrders } from '@/domain/orders/orderKind'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { storedUser } from '@/domain/session/user'
import { previewImage } from '@/platform/media'
import { buildLink, navigateTo } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { settings } from '@/settings'
import { oneAtATime } from '@/utils/oneAtATime'

/** Some rows hold nothing that could be shown. */
const saysAnything = ({ doctor_content, user_content }: InquiryEntry) =>
  !!(doctor_content?.text || doctor_content?.data || user_content?.text)

interface RecordEntry extends InquiryEntry {
  key: number
}

/**
 * The doctor's text wins if a row has both. A row with only doctor_content.data passes the filter,
 * yet gives an empty object here: its data is not part of the line.
 */
export function lineOf({ avatar, doctor_content, user_content }: RecordEntry): ChatLine {
  if (doctor_content?.text) return { from: 'them', avatar: avatar || settings.doctorPicture, text: doctor_content.text }
  if (!user_content?.text) return {}
  return { from: 'me', avatar: avatar || storedUser()?.avatar_url || settings.userPicture, text: user_content.text }
}

/** An inquiry that is over, with what came of it. */
export function useChatRecord(inquiry_id: string) {
  const { chat_record, order_inquiry_id } = apiTable.medicine
  const record = createLoader({
    ask: () => getData(chat_record, 'GET', { inquiry_id }),
    // Keys are given after the filter and so run 0, 1, 2 without gaps; they are positions, not ids
    // of the server.
    read: ({ data }) => ({
      entries: data.list.filter((entry) => entry && saysAnything(entry)).map((entry, key): RecordEntry => ({ ...entry, key })),
    }),
  })

  /** Undefined also for somebody who has left the page meanwhile. */
  async function prescription() {
    const reply = await answerToTap(getData(order_inquiry_id, 'GET', { inquiry_id }), { leadsOn: true })
    return reply?.code === 0 ? reply.data : undefined
  }

  return {
    record,
    getChatRecord: record.load,
    goToGoods: ({ goodsID }: InquiryMedicine) => navigateTo(buildLink('/pages/goods/goods', { id: goodsID })),
    checkOrder: oneAtATime(async () => {
      const order = await prescription()
      if (!order) return
      // The conversion lets numbers and text count alike: 1 or '1' ends in a message, 0 or '0'
      // opens the order, and another number does nothing.
      if (Number(order.is_pay) === 1) void showToast({ title: '无法再次购买该处方单的药品' })
      else if (Number(order.is_pay) === 0) await navigateTo(buildLink(shopOrders.pages.detail, { order_id: order.order_id }))
    }),
    previewImg: oneAtATime(async () => {
      const order = await prescription()
      if (order?.img_file_url) await previewImage([order.img_file_url], 0)
    }),
  }
}

export type ChatRecordPage = ReturnType<typeof useChatRecord>
