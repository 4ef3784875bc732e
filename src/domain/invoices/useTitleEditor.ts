import { TitleType, type InvoiceTitle } from '@contract/records/invoice'
import { reactive } from 'vue'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { navigateBack, onLoad, topPage, usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'
import { staysFor } from '@/utils/staysFor'
import { saveTitle } from './saveTitle'
import { tidyTitle, titleProblem } from './titleProblem'

const READING_TIME = 800

/** Edits the saved title that the link names, or begins a new one. */
export function useTitleEditor() {
  const { id } = usePage().options
  const title = reactive<InvoiceTitle>({ type: TitleType.Person, header: '', taxpayer: '', is_default: 0 })

  async function load() {
    const reply = await unlessLost(getData(apiTable.user.get_invoice, 'GET', { id }))
    if (reply?.code !== 0) return void (reply && showToast({ title: reply.msg ?? '' }))
    const { type, header, taxpayer, is_default } = reply.data
    Object.assign(title, { type: Number(type), header, taxpayer, is_default: Number(is_default) })
  }

  const save = oneAtATime(async () => {
    const page = topPage()
    const tidy = tidyTitle(title)
    const problem = titleProblem(tidy)
    if (problem) return void showToast({ title: problem })
    if (!(await saveTitle({ ...tidy, id }))) return
    await showToast({ title: '保存成功' })
    if (await staysFor(READING_TIME, page)) await navigateBack()
  })

  if (id) onLoad(() => void load())
  return { title, save }
}
