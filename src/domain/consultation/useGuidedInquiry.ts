/*
 * Runs a scripted conversation that collects a complaint, has a patient chosen and then calls the
 * doctor. Loading the config puts the opening questions into the script; send stores the complaint
 * and opens the choice of patient; choosePatient fetches the record, adds a summary card and sends
 * the complaint to the server in the background. The complaints map remembers those sendings by
 * patient id, and edit and confirm both wait on it before they go on. When the page is shown again
 * after an edit, the patient's cards are rebuilt from the fresh record.
 */
import { LOGIN_ENDED } from '@contract/api/endpoint'
import type { Patient } from '@contract/records/patient'
import { computed, ref, shallowReactive, watch } from 'vue'
import { foundIn } from '@/domain/loading/found'
import { createLoader } from '@/domain/loading/loader'
import { needsGuardian } from '@/domain/patients/identity'
import { mayBeSeenAndHeard } from '@/domain/permissions/androidPermissions'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { buildLink, navigateTo, offerToPages, onShow, topPage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { loginStore } from '@/store/login'
import { cutText } from '@/utils/cutText'
import { oneAtATime } from '@/utils/oneAtATime'
import { sameId } from '@/utils/sameId'
import { openRemoteInquiry } from './remoteInquiry'
import { createScript } from './script'
import { summaryOfRecord, type Summary } from './summary'

const LONGEST = 100

/** Everything but the guardian, who stays as the server knows him. */
function complaintUpdate(patient: Patient) {
  const { id, name, sex, birth, age, weight, phone, card_no, symptom, is_liver, is_kidney, is_fetation } = patient
  const { is_allergy, allergy_id, allergy_desc, is_medical_history, medical_history_desc, history_desc } = patient
  return {
    ...{ id, name, sex, birth, age, weight, phone, card_no, symptom, is_liver, is_kidney, is_fetation, card_type: 0 },
    ...{ is_allergy, allergy_id, allergy_desc, is_medical_history, medical_history_desc, history_desc },
  }
}

/** Asks what is wrong and with whom, before a doctor is called. */
export function useGuidedInquiry(inquiry_type: string, officeName: string, onNews: () => void) {
  const { information, compileinfo, addpharmacy } = apiTable.user
  const script = createScript(onNews)
  const state = shallowReactive({
    text: '',
    mainSuit: '',
    showfootInput: true,
    /** The user is asked for whom the inquiry is. */
    choosesPatient: false,
  })
  // With an officeName of 儿科 and a mainSuit of 咳嗽 this gives (儿科问诊)咳嗽; without an office, the bare
  // words.
  const complaint = () => (officeName ? `(${officeName}问诊)${state.mainSuit}` : state.mainSuit)

  const config = createLoader({
    ask: () => getData(apiTable.doctor_visit.config, 'GET'),
    read: ({ data }) => (data?.reply_1 === undefined ? undefined : data),
    async onRecord({ reply_1, reply_2 }) {
      // Loading the config again must not repeat the greeting once anything has been said.
      if (script.chatList.length) return
      await script.pause(100)
      script.ask(reply_1)
      await script.pause(200)
      script.ask(reply_2)
    },
  })
  const patients = createLoader({ ask: () => getData(information, 'GET'), read: ({ data }) => data?.list && data })

  watch(
    () => state.text,
    (text) => {
      // The assignment below runs this watcher again; text of up to 100 characters stops it here.
      if (text.length <= LONGEST) return
      void showToast({ title: '描述内容不能超过100字' })
      state.text = cutText(text, LONGEST)
    },
    // The field has to show the long text before it can lose its end.
    { flush: 'post' },
  )

  function send() {
    const { text } = state
    state.text = ''
    // Blank text still empties the field but goes no further; other text is stored as typed,
    // untrimmed.
    if (!text.trim()) return
    Object.assign(state, { mainSuit: text, showfootInput: false, choosesPatient: true })
    script.answer(text)
    script.ask('请问您是为以下哪位患者咨询？')
  }

  const askRecord = (id: Patient['id']) => getData(compileinfo, 'GET', { id })
  /** Says why there is none. */
  function recordIn(reply: Awaited<ReturnType<typeof askRecord>> | undefined) {
    if (reply && reply.code !== 0) void showToast({ title: reply.msg ?? '' })
    return foundIn(reply)
  }

  /** The doctor reads the complaint in the patient's record. One that got lost is sent again before anybody looks there. */
  const complaints = new Map<string, { patient: Patient; arrived: Promise<boolean> }>()
  // The promise is stored before it settles, so a later isTold can wait for a sending still under
  // way instead of starting a second. A reply counts as arrived even with an error code, unless it
  // says that the login has ended.
  function tell(patient: Patient) {
    const arrived = answerToTap(getData(addpharmacy, 'POST', complaintUpdate(patient)), { showsAtOnce: true }).then(
      (reply) => !!reply && reply.code !== LOGIN_ENDED,
    )
    complaints.set(String(patient.id), { patient, arrived })
    return arrived
  }
  async function isTold(id: Patient['id']) {
    const complaint = complaints.get(String(id))
    // No entry means nothing is left to send. A sending that failed is repeated once, with the
    // patient as he was then, and its outcome decides.
    return !complaint || (await complaint.arrived) || tell(complaint.patient)
  }

  const choosePatient = oneAtATime(async ({ id }: Patient) => {
    state.choosesPatient = false
    const known = recordIn(await answerToTap(askRecord(id)))
    if (!known) return void (state.choosesPatient = true)
    const patient = { ...known, symptom: complaint() }
    script.summarise(summaryOfRecord(patient))
    // Not awaited: the card appears at once, and edit and confirm catch up through isTold.
    void tell(patient)
  })

  const edit = oneAtATime(async ({ id }: Summary) => {
    const page = topPage()
    // The wait may be long; if another page is on top by then, the edit page must not open over
    // it.
    if (!(await isTold(id)) || topPage() !== page) return
    await navigateTo(buildLink('/promotion/new_features/newpatient/newpatient', { id }))
  })
  const editId = ref<number | string>('')
  offerToPages({ editId })
  onShow(async () => {
    const patient = editId.value && loginStore.userId && recordIn(await unlessLost(askRecord(editId.value)))
    if (!patient) return
    // From now on the record says what the user has written there.
    complaints.delete(String(patient.id))
    for (const entry of script.chatList) {
      if (sameId(entry.card?.id, patient.id)) entry.card = summaryOfRecord(patient)
    }
  })

  // The guardian is checked first, so a missing one stops the user before mayBeSeenAndHeard runs.
  // The empty inquiry_id at the end asks for a new inquiry.
  const confirm = oneAtATime(async ({ id, actualAge, guardian_name }: Summary) => {
    if (needsGuardian(actualAge) && !guardian_name) {
      return void showToast({ title: '小于等于6周岁需要填写监护人信息，请点击修改个人信息完成操作' })
    }
    if (!(await mayBeSeenAndHeard())) return
    if (!(await isTold(id))) return
    await openRemoteInquiry({ patient_id: id, inquiry_type, department_name: officeName, inquiry_id: '' })
  })

  return {
    script,
    state,
    config,
    patients,
    userInformation: computed(() => patients.record?.list ?? []),
    complaint,
    load: () => Promise.all([config.load(), patients.load()]),
    send,
    choosePatient,
    edit,
    confirm,
  }
}

export type GuidedInquiry = ReturnType<typeof useGuidedInquiry>
