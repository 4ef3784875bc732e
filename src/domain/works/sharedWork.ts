import type { ReplyOf } from '@contract/api/endpoint'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { askForWork } from './askForWorks'
import { readWorkCode } from './workCode'

type WorkReply = ReplyOf<typeof apiTable.health.article_detail>

/** The work that a code names, or else a text with a shared link. */
export async function askForSharedWork(code: string, text: string): Promise<WorkReply> {
  const known = readWorkCode(code)
  if (known) return askForWork({ id: known.article_id, topic_type: known.topic_type })
  const found = await getData(apiTable.default.checkShortUrl, 'POST', { content: text })
  return found.code === 0 ? askForWork(found.data) : { ...found, data: null! }
}
