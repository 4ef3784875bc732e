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
  /** The moment from which its countdowns run. */
  receivedAt: number
}

type BaseInfo = DecoratedPage['template_base_info']

/** A pair of colours is meant for another generation of the app. */
export const readBaseInfo = ({ backgroundColor, ...base }: BaseInfo): BaseInfo => ({
  ...base,
  backgroundColor: String(backgroundColor).includes(',') ? '' : backgroundColor,
})

/** Undefined for what holds no blocks. A page that was kept still knows when it came. */
export function readPage(page: (DecoratedPage & { receivedAt?: number }) | null | undefined): ReceivedPage | undefined {
  if (!Array.isArray(page?.template)) return undefined
  return {
    ...page,
    template: page.template.map((block, position) => ({ ...block, position })).filter(({ type }) => type),
    template_base_info: readBaseInfo(page.template_base_info ?? {}),
    receivedAt: page.receivedAt ?? Date.now(),
  }
}

/** What the visitor may like comes with the page. */
function worksOn({ template }: DecoratedPage) {
  const block = Array.isArray(template) ? template.find((known) => known?.type === 'guessLike') : undefined
  const { list } = (block?.param ?? {}) as Partial<GuessLikeSettings>
  return Array.isArray(list) ? list.filter((entry) => entry && isWork(entry)) : []
}

export const askForPage = (page_id: number) =>
  askForWorks(() => getData_silent(apiTable.default.index, 'GET', { page_id, ...visitorFields() }), worksOn)

export async function fetchPage(page_id: number) {
  const reply = await unlessLost(askForPage(page_id))
  return reply?.code === 0 ? readPage(reply.data) : undefined
}
