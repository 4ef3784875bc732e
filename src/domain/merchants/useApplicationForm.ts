/*
 * Holds an application for a shop: the server's questions, the answers so far and the chosen
 * level. A stored draft fills the form at once, but its answers to the questions wait until the
 * server's questions arrive and prove to be the same. Changes go back into the draft as long as
 * there is a viewer to keep it for. Submitting checks the answers, then the login, then sends, and
 * calls onSent when the server accepts.
 */
import { LOGIN_ENDED } from '@contract/api/endpoint'
import type { CategoryItem, MerchantFormItem } from '@contract/records/merchant'
import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { usePageLoads } from '@/domain/loading/pageLoads'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { clickLogin } from '@/domain/session/loginGuard'
import { showToast } from '@/platform/toast'
import { keepMerchantDraft, merchantDraft } from '@/store/merchantDrafts'
import { oneAtATime } from '@/utils/oneAtATime'
import { sameId } from '@/utils/sameId'
import { tell } from '@/utils/tell'
import { applicationFields, emptyForm, type ApplicationForm } from './applicationForm'
import { applicationProblem } from './applicationProblem'
import { addedCategory, categoryTemplate, freshForm } from './categories'

interface Draft {
  form: ApplicationForm
  list: MerchantFormItem[]
  /** The questions as text: answers to others are worth nothing. */
  asked: string
}

const READING_TIME = 2000

/** The application for a shop, which the phone keeps until the shop is open. `onSent` hears that the server has it. */
export function useApplicationForm(mch_type: string, onSent: () => void) {
  const page = usePageLoads()
  const draft = merchantDraft<Draft>(page.viewer, mch_type)
  const form = reactive<ApplicationForm>({ ...emptyForm(), ...draft?.form })
  const list = ref<MerchantFormItem[]>([])
  const template = shallowRef<CategoryItem>()
  let asked = draft?.asked ?? ''

  const questions = createLoader({
    ask: () => getData(apiTable.shop.mch_message, 'GET', { mch_type }),
    onRecord(record) {
      const fresh = freshForm(record)
      template.value = categoryTemplate(fresh)
      const text = JSON.stringify(record)
      // Questions that differ from the ones answered replace the whole list, answers included. If
      // the text is the same, an empty list takes the draft's answers, and a filled one stays as
      // it is, so that loading again wipes out nothing that was typed.
      if (text !== asked) list.value = fresh
      else if (!list.value.length) list.value = draft?.list ?? fresh
      asked = text
    },
  })

  const levels = createLoader({
    ask: () => getData(apiTable.shop.apply, 'GET', { type: 1 }),
    read: ({ data }) => data?.mch_common_cat_list,
    // The first level is filled in where neither draft nor applicant has named one.
    onRecord: ([first]) => void (form.shopClass ||= first?.id ?? ''),
  })
  const level = computed({
    // Gives -1 when no level has the chosen id, and undefined until the levels are there.
    get: () => levels.record?.findIndex(({ id }) => sameId(id, form.shopClass)),
    set: (place) => void (form.shopClass = levels.record?.[place ?? 0]?.id ?? ''),
  })

  void questions.load()
  void levels.load()

  // Answers are changed inside the items of the list, which a watch that is not deep would miss.
  watch([form, list], () => page.viewer && keepMerchantDraft(page.viewer, mch_type, { form, list: list.value, asked }), { deep: true })

  const addCategory = () => template.value && list.value.push(addedCategory(template.value))
  // The item has to be in the list: for any other indexOf gives -1, and splice would then take
  // away the last question.
  const removeCategory = (item: MerchantFormItem) => void list.value.splice(list.value.indexOf(item), 1)

  const submit = oneAtATime(async () => {
    // Nobody can answer what has not been asked.
    await page.retryMissing()
    const problem = applicationProblem(form, list.value)
    if (problem) return void tell(problem)
    if (!clickLogin()) return
    const reply = await answerToTap(getData(apiTable.shop.submit, 'POST', applicationFields(form, list.value, mch_type)))
    if (!reply || reply.code === LOGIN_ENDED) return
    if (reply.code === 0) {
      onSent()
      return void showToast({ title: reply.msg ?? '', duration: READING_TIME })
    }
    await tell(reply.msg)
  })

  return { form, list, template, levels, level, addCategory, removeCategory, submit }
}
