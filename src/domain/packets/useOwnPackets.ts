import type { TeamRecord, WonPacket } from '@contract/records/teamPacket'
import { watch } from 'vue'
import { createPager, type Pager } from '@/domain/lists/pager'
import { usePagedList } from '@/domain/lists/usePagedList'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { onShow } from '@/platform/pages'
import { tell } from '@/utils/tell'

/** Up to date at each show; what the server refuses is told in a window. */
function keepCurrent<Row>(list: Pager<Row>) {
  usePagedList(list)
  onShow(() => void list.renew())
  watch(
    () => list.problem,
    (problem) => {
      if (problem?.kind === 'refused') void tell(problem.reason)
    },
  )
  return list
}

/** Coupons that the user has won in teams. */
export const usePacketList = (): Pager<WonPacket> =>
  keepCurrent(createPager({ ask: (page) => getData(apiTable.packet.mypacket, 'GET', { page }) }))

/** The teams that he belongs or belonged to. */
export const useTeamList = (): Pager<TeamRecord> =>
  keepCurrent(
    createPager({ ask: (page) => getData(apiTable.packet.myteam, 'GET', { page }), keyOf: ({ upal_id }) => upal_id }),
  )
