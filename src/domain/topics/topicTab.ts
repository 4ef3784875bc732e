import type { PageTab } from '@contract/records/decoratedBlocks'
import { watch } from 'vue'
import { createPageHost, type PageHost } from '@/domain/decoratedPages/pageHost'
import { askForPage, readPage, type ReceivedPage } from '@/domain/decoratedPages/receivedPage'
import { createLoader } from '@/domain/loading/loader'
import { usePageLoads } from '@/domain/loading/pageLoads'

/** Only the page around the tabs has them. */
const ofWholePages = ['lift', 'nav_switch', 'modal', 'floatingBall', 'videoClass', 'inviteCode']

const withoutThose = (page: ReceivedPage): ReceivedPage => ({
  ...page,
  template: page.template.filter(({ type }) => !ofWholePages.includes(type)),
})

/** The further page that stands in a tab of a decorated page. */
export function useTopicTab({ whole }: PageHost, { template_id }: PageTab) {
  const host = createPageHost({ page_id: template_id, isindex: false, whole })
  const page = createLoader({
    ask: () => askForPage(template_id),
    read: ({ data }) => readPage(data),
    onRecord: (record) => host.draw(withoutThose(record)),
  })
  void page.load()

  // Prices and coupons are the user's own.
  const loads = usePageLoads()
  watch(
    () => loads.viewer,
    (viewer) => viewer && page.record && page.load(),
  )

  return { host, page }
}
