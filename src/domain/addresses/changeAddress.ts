/*
 * Makes one of the user's addresses the default or deletes it. Both calls answer true only for a
 * reply with code 0, so a caller may treat false as nothing confirmed.
 */
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { askToDelete } from '@/domain/server/deletion'
import { getData } from '@/domain/server/request'
import { showModal } from '@/platform/modal'
import { showToast } from '@/platform/toast'

const { address_delete, address_detail } = apiTable.user

/** Answers whether the address is the default now. */
export async function makeDefaultAddress(address_id: number) {
  const reply = await answerToTap(getData(apiTable.user.address_set_default, 'GET', { address_id }))
  return reply?.code === 0
}

/** Answers whether the address is gone. */
export async function deleteAddress(address_id: number) {
  // Without the user's yes, nothing is sent.
  if (!(await showModal({ title: '提示', content: '确认删除当前地址吗?' }))) return false
  const reply = await askToDelete(address_delete, 'GET', { address_id }, () => getData(address_detail, 'GET', { address_id }))
  // Only a reply with a code other than 0 is told; a missing reply passes silently and still
  // answers false.
  if (reply?.code) void showToast({ title: reply.msg ?? '' })
  return reply?.code === 0
}
