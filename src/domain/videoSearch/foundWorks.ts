import type { Reply } from '@contract/api/endpoint'
import type { RowPage } from '@contract/records/rowPage'
import type { WorkRecord } from '@contract/records/work'
import { ref } from 'vue'
import { rowsOf } from '@/domain/lists/readPage'
import { createWorkPager } from '@/domain/works/workPager'

type Ask<Work> = (fields: { current: number; pageSize: number }) => Promise<Reply<RowPage<Work>>>

interface WorkSearch<Work> {
  find: Ask<Work>
  /** What everybody likes, for whoever finds nothing. */
  recommend: Ask<Work>
  /** What a card says of the work, if not its `content` as it came. */
  textOf?: (work: Work) => string
}

/** The works that a search finds, or else others that are offered in their place. */
export function createFoundWorks<Work extends WorkRecord>({ find, recommend, textOf }: WorkSearch<Work>) {
  const isHot = ref(false)

  async function ask(current: number) {
    const fields = { current, pageSize: 10 }
    if (current > 1 && isHot.value) return recommend(fields)
    const found = await find(fields)
    if (current > 1 || found.code !== 0 || rowsOf(found.data).length) return found
    const others = await recommend(fields)
    return others.code === 0 ? { ...others, data: { ...others.data, isHot: true } } : others
  }

  const works = createWorkPager<RowPage<Work> & { isHot?: boolean }>({
    async ask(page) {
      const reply = await ask(page)
      if (textOf) for (const work of rowsOf(reply.data)) work.content = textOf(work)
      return reply
    },
    onPage(data, page) {
      if (page === 1) isHot.value = !!data.isHot
    },
  })
  return { isHot, works }
}
