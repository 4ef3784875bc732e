import { navigateBack, topPage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { staysFor } from '@/utils/staysFor'
import type { Loader } from './loader'

const READING_TIME = 800

/**
 * Loads what the page is about. Where the server refuses that, the page tells why and closes. Without the server's words
 * nobody would know why it has closed; it then offers another try.
 */
export async function loadOrLeave(loader: Pick<Loader<unknown>, 'load' | 'problem'>) {
  const page = topPage()
  await loader.load()
  if (loader.problem?.kind !== 'refused' || !loader.problem.reason) return
  await showToast({ title: loader.problem.reason })
  if (await staysFor(READING_TIME, page)) await navigateBack(1, page)
}
