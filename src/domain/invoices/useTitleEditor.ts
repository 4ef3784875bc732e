/*
 * Keeps an editable title, loads the saved one into it when the link has an id, and saves it.
 * Saving works on a tidied copy, so the fields keep what was typed; a title that fails the check
 * is explained in a toast and not sent. Without an id the form begins as an empty personal title.
 */
import { TitleType, type InvoiceTitle, type SavedTitle } from '@contract/records/invoice'
import { reactive } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { onLoad, topPage, usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { closeAfter } from '@/utils/closeAfter'
import { ifChanged } from '@/utils/ifChanged'
import { oneAtATime } from '@/utils/oneAtATime'
import { saveTitle } from './saveTitle'
import { tidyTitle, titleProblem } from './titleProblem'

const READING_TIME = 800

/** Edits the saved title that the link names, or begins a new one. */
export function useTitleEditor() {
  const { id } = usePage().options
  const title = reactive<InvoiceTitle>({ type: TitleType.Person, header: '', taxpayer: '', is_default: 0 })

  const saved = createLoader({
    ask: () => getData(apiTable.user.get_invoice, 'GET', { id }),
    onRecord: ifChanged(({ type, header, taxpayer, is_default }: SavedTitle) => {
      Object.assign(title, { type: Number(type), header, taxpayer, is_default: Number(is_default) })
    }),
  })

  const save = oneAtATime(async () => {
    // Taken before any waiting, so that closeAfter gets the page on which saving began, not one
    // opened in the meantime.
    const page = topPage()
    const tidy = tidyTitle(title)
    const problem = titleProblem(tidy)
    if (problem) return void showToast({ title: problem })
    if (!(await saveTitle({ ...tidy, id }))) return
    await showToast({ title: '保存成功' })
    await closeAfter(READING_TIME, page)
  })

  if (id) onLoad(() => void saved.load())
  return { title, saved, save }
}
