import { watch } from 'vue'
import type { Pager } from '@/domain/lists/pager'
import { onReachBottom } from '@/platform/pages'

/** Lists what the keyword finds, from the tab's creation on, and reads on with the whole page. */
export function useResultTab(searchKey: () => string, pager: Pick<Pager<never>, 'restart' | 'more' | 'answered'>) {
  watch(searchKey, (key) => key && void pager.restart(), { immediate: true })
  onReachBottom(() => pager.answered && void pager.more())
}
