import type { PharmacistCard } from '@contract/records/pharmacist'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { hideLoading, showLoading } from '@/platform/loading'
import { showToast } from '@/platform/toast'

/** The pharmacists whom a link names by their ids; undefined when the server refuses. */
export async function fetchPharmacists(ids: string): Promise<PharmacistCard[] | undefined> {
  showLoading({ title: '加载中', mask: true })
  const reply = await unlessLost(getData(apiTable.pharmacist.get_list, 'GET', { ids }))
  hideLoading()
  if (reply?.code === 0) return reply.data.data
  if (reply) void showToast({ title: reply.message ?? '' })
}
