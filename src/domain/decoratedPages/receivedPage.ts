import type { GuessLikeSettings } from '@contract/records/decoratedBlocks'
import type { DecoratedPage, TemplateBlock } from '@contract/records/decoratedPage'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { askForWorks } from '@/domain/works/askForWorks'
import { isWork } from './likes'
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

/** What the visitor may like comes with the page. */
function worksOn({ template }: DecoratedPage) {
  const block = Array.isArray(template) ? template.find(({ type }) => type === 'guessLike') : undefined
  const { list } = (block?.param ?? {}) as Partial<GuessLikeSettings>
  return Array.isArray(list) ? list.filter(isWork) : []
}

export async function fetchPage(page_id: number) {
  const ask = () => getData_silent(apiTable.default.index, 'GET', { page_id, ...visitorFields() })
  const reply = await unlessLost(askForWorks(ask, worksOn))
  return reply?.code === 0 ? readPage(reply.data) : undefined
}
