import { watch } from 'vue'
import { usePage } from '@/platform/pages'
import type { Pager } from './pager'

/** Lets what another query brings begin at its first rows. */
export function startAtTop(pager: () => Pick<Pager<never>, 'answered'>) {
  const page = usePage()
  watch(
    () => pager().answered,
    (isAnswered) => isAnswered || page.scrollTo(0, 0),
  )
}
