/*
 * Gathers an invitation activity from four requests that share one id: its details, the ranking,
 * the user's own invitations and the latest rewards. Only the details report a problem and decide
 * how a load ends, while the three lists fill in beside them. The result is one reactive object
 * whose fields read straight from the loaders.
 */
import type { Endpoint, Reply } from '@contract/api/endpoint'
import type { Id } from '@contract/records/id'
import type { InviteActivity } from '@contract/records/invitation'
import { shallowReactive } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { apiTable } from '@/domain/server/apiTable'
import { getData, getData_silent } from '@/domain/server/request'

/** The activity with what others have reached in it. */
export function createActivity(id: Id, onRecord: (activity: InviteActivity) => void) {
  const fields = { activity_id: id }
  const listOf = <Row>(endpoint: Endpoint<Reply<Row[]>>) =>
    createLoader({
      ask: () => getData_silent(endpoint, 'GET', fields),
      // There may be none.
      read: ({ data }) => ({ rows: data ?? [] }),
    })
  const detail = createLoader({ ask: () => getData(apiTable.invite.invitationInfo, 'GET', fields), onRecord })
  const ranking = listOf(apiTable.invite.invitationRanking)
  const record = listOf(apiTable.invite.invitationInviteRecord)
  const news = listOf(apiTable.invite.receiveRecord)

  return shallowReactive({
    id,
    // The getters look into the loaders at each access, so take the fields from the object itself:
    // a destructured copy would stay at its first value.
    get activityInfo() {
      return detail.record
    },
    get problem() {
      return detail.problem
    },
    get shareData() {
      return ranking.record?.rows ?? []
    },
    get shareRecord() {
      return record.record?.rows ?? []
    },
    /** Who has received a reward lately. */
    get list() {
      return news.record?.rows ?? []
    },
    load() {
      // The lists are not waited for, so whoever awaits load may still find them empty.
      for (const beside of [ranking, record, news]) void beside.load()
      return detail.load()
    },
  })
}
