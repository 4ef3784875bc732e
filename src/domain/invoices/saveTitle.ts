/*
 * Posts an invoice title and turns the reply into a yes or no. Code 0 gives true, another code
 * shows the server's message, and a missing reply gives false without a toast from here.
 */
import type { Id } from '@contract/records/id'
import type { InvoiceTitle } from '@contract/records/invoice'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { showToast } from '@/platform/toast'

/** Tells why when the server refuses. */
export async function saveTitle(title: InvoiceTitle & { id?: Id }) {
  const reply = await answerToTap(getData(apiTable.user.push_invoice, 'POST', title))
  if (reply && reply.code !== 0) void showToast({ title: reply.msg ?? '' })
  return reply?.code === 0
}
