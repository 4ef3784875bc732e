/*
 * Wipes the search history once the user confirms; a refusal leaves it untouched.
 */
import { showModal } from '@/platform/modal'
import { showToast } from '@/platform/toast'
import { forgetSearches } from './searchHistory'

/** Answers whether the history is gone. */
export async function askToForget(title: string) {
  if (!(await showModal({ title, content: '确认将搜索记录删除吗？' }))) return false
  forgetSearches()
  void showToast({ title: '删除成功' })
  return true
}
