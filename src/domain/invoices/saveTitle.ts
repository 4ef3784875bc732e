import { LOGIN_ENDED } from '@contract/api/endpoint'
import type { Id } from '@contract/records/id'
import type { InvoiceTitle } from '@contract/records/invoice'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { clickLogin } from '@/domain/session/loginGuard'
import { showToast } from '@/platform/toast'

/** Tells why when the server refuses, and leads whose login has ended to a new one. */
export async function saveTitle(title: InvoiceTitle & { id?: Id }) {
  const reply = await unlessLost(getData(apiTable.user.push_invoice, 'POST', title))
  if (reply?.code === LOGIN_ENDED) clickLogin()
  else if (reply && reply.code !== 0) void showToast({ title: reply.msg ?? '' })
  return reply?.code === 0
}
