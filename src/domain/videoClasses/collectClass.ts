import type { Id } from '@contract/records/id'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'

const [COLLECT, REMOVE] = ['1', '2']

export const collectClass = (video_class_id: Id | undefined, isWanted: boolean) =>
  getData_silent(apiTable.video_class.class_collection, 'POST', {
    collection_status: isWanted ? COLLECT : REMOVE,
    video_class_id,
  })
