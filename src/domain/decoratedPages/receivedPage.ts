import type { DecoratedPage, TemplateBlock } from '@contract/records/decoratedPage'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { visitorFields } from './visitor'

export interface PlacedBlock extends TemplateBlock {
  /** Among all blocks as they came: countdowns and videos are known by it, whatever is left out before them. */
  position: number
}

export interface ReceivedPage extends DecoratedPage {
  template: PlacedBlock[]
}

/** Undefined for what holds no blocks. */
export function readPage(page: DecoratedPage | null | undefined): ReceivedPage | undefined {
  if (!Array.isArray(page?.template)) return undefined
  const { backgroundColor, ...base } = page.template_base_info ?? {}
  return {
    ...page,
    template: page.template.map((block, position) => ({ ...block, position })),
    // A pair of colours is meant for another generation of the app.
    template_base_info: { ...base, backgroundColor: backgroundColor?.includes(',') ? '' : backgroundColor },
  }
}

export async function fetchPage(page_id: number) {
  const reply = await unlessLost(getData_silent(apiTable.default.index, 'GET', { page_id, ...visitorFields() }))
  return reply?.code === 0 ? readPage(reply.data) : undefined
}
