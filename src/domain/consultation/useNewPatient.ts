/*
 * Adds a new patient without leaving the guided inquiry, whose script, complaint and state it
 * shares. A successful check keeps a copy of the form; then the questions on fetation, history and
 * allergy follow one another, each answer going into the script before the next is asked. After
 * the last, save joins the checked copy with the three answers, and success adds a summary card
 * like that of an existing patient. A failure reopens the choice of patient and leaves the answers
 * in place for another save.
 */
import { computed, reactive, shallowReactive } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { fetationText } from '@/domain/patients/answers'
import { yesNo } from '@/domain/patients/findings'
import { needsGuardian, needsWeight, sexText } from '@/domain/patients/identity'
import { createPatientSave } from '@/domain/patients/savePatient'
import {
  canBeChecked,
  guardianOf,
  holderOf,
  noAllergy,
  nobodyYet,
  problemOfFindings,
  spoken,
  toldHistories,
  toldRecord,
} from '@/domain/patients/toldPatient'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'
import { mobilePattern } from '@/utils/phoneNumber'
import { summaryOf } from './summary'
import type { GuidedInquiry } from './useGuidedInquiry'

const questions = {
  fetation: '请问您当前处于以下哪个时期？',
  history: '您是否有以下疾病史？（可多选）',
  allergy: '您是否有以下过敏史？（可多选）',
}

/** Between an answer and what follows, in ms. */
const PAUSE = 300

/** Registers a patient in the middle of the conversation: a short form, then three questions. */
export function useNewPatient({ script, complaint, state: inquiry }: GuidedInquiry) {
  const form = reactive(nobodyYet())
  const state = shallowReactive({
    addshowModal: false,
    /** The identity number as it stood when the user left its field. */
    settledCardNo: '',
    /** What is asked now. */
    question: undefined as keyof typeof questions | undefined,
    /** The patient was not saved; another try may do it. */
    hasFailed: false,
  })
  const known = createLoader({ ask: () => getData(apiTable.user.drug_allergy, 'GET') })
  // Stays empty until the list has loaded; noAllergy then comes first.
  const allergies = computed(() => (known.record ? [noAllergy, ...known.record.list] : []))
  const savePatient = createPatientSave()

  /** The lines as they were checked; in the sheet they may have changed since. */
  let checked = nobodyYet()

  const settleCardNo = () => (state.settledCardNo = form.card_no)
  // Follows the settled number, not each keystroke, so what is shown for birthday, weight and
  // guardian does not change while the user types.
  const holder = computed(() => holderOf(state.settledCardNo))

  function ask(question: keyof typeof questions) {
    state.question = question
    script.ask(questions[question])
  }

  async function answer(text: string, next: keyof typeof questions) {
    script.answer(text)
    await script.pause(PAUSE)
    ask(next)
  }

  const check = oneAtATime(async () => {
    settleCardNo()
    if (!canBeChecked(form)) return
    if (!mobilePattern.test(form.phone)) return void showToast({ title: '请填写正确的手机号' })
    // Copied before the request: what the user types while waiting must not get into what the
    // server has checked.
    const lines = { ...form }
    const sent = { name: lines.name.trim(), card_no: lines.card_no, ...guardianOf(lines) }
    const reply = await answerToTap(getData(apiTable.medicine.checkCardno, 'POST', sent))
    if (!reply) return
    if (reply.code !== 0) return void showToast({ title: reply.msg ?? '' })
    const { name, sex, birth } = reply.data
    form.sex = yesNo(sex)
    // The sex comes from the server's reply and overrides the one in the copy.
    checked = { ...lines, sex: form.sex }
    Object.assign(state, { addshowModal: false, hasFailed: false })
    script.answer(` ${name} ${sexText(sex)} ${birth}`)
    ask('fetation')
  })

  const save = oneAtATime(async () => {
    Object.assign(state, { question: undefined, hasFailed: false })
    inquiry.choosesPatient = false
    await script.pause(200)
    const { is_fetation, history, allergy } = form
    // Only the three answers come from the live form; name, number and the other lines come from
    // the checked copy.
    const record = toldRecord({ ...checked, is_fetation, history, allergy }, allergies.value, complaint())
    const findings = [spoken(history), spoken(allergy)] as const
    const reply = await savePatient(record)
    // Without a reply there is no message here, but the choice of patient comes back all the same.
    if (reply?.code !== 0 || !reply.data) {
      if (reply) void showToast({ title: reply.msg ?? '' })
      // Whoever cannot be saved can be corrected, or somebody else chosen.
      inquiry.choosesPatient = state.hasFailed = true
      return
    }
    const { sex, age } = reply.data
    // Sex and age are taken from the server's reply, the findings from before the request.
    script.summarise(summaryOf({ ...record, id: reply.id ?? '', sex, age }, ...findings))
    void showToast({ title: '创建成功', icon: 'success', duration: 2000 })
  })

  return {
    form,
    state,
    allergies,
    loadAllergies: known.load,
    shown: computed(() => ({
      birthday: holder.value?.birthday ?? '',
      weight: needsWeight(holder.value?.age),
      guardian: needsGuardian(holder.value?.age),
    })),
    canBeChecked: computed(() => !!holder.value && canBeChecked(form)),
    open() {
      settleCardNo()
      state.addshowModal = true
    },
    settleCardNo,
    check,
    save,
    chooseFetation: oneAtATime(async (value: number) => {
      form.is_fetation = value
      await answer(fetationText(value), 'history')
    }),
    histories: toldHistories,
    confirmHistory() {
      const title = problemOfFindings(form.history, '请输入疾病史')
      if (title) return void showToast({ title })
      // Cleared now, so no question stands open during the pause before the allergy one.
      state.question = undefined
      void answer(spoken(form.history), 'allergy')
    },
    confirmAllergy() {
      const title = problemOfFindings(form.allergy, '请输入过敏史')
      if (title) return void showToast({ title })
      // No question follows, so this skips answer and its pause; save clears the question itself.
      script.answer(spoken(form.allergy))
      void save()
    },
  }
}

export type NewPatient = ReturnType<typeof useNewPatient>
