import { watch } from 'vue'
import type { Pager } from '@/domain/lists/pager'
import { onReachBottom } from '@/platform/pages'

/** Lists what the keyword finds, from the tab's creation on, and reads on with the whole page. */
export function useResultTab(searchKey: () => string, pager: Pick<Pager<never>, 'restart' | 'more' | 'answered'>) {
  void pager.restart()
  watch(searchKey, (key) => key && void pager.restart())
  onReachBottom(() => pager.answered && void pager.more())
}
