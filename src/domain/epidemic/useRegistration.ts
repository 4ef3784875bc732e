/*
 * Runs the declaration form from opening to saving. Persons the server already knows are filled
 * in, and answers that bar the sale are told and then put back. Saving checks the form, sends it,
 * hands the reply's data to the page below and closes this one.
 */
import { computed, reactive, toRef } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { loadRegionTree } from '@/domain/places/regionTree'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { navigateBack, offerToPages, onLoad, pageBelow, topPage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'
import { mobilePattern } from '@/utils/phoneNumber'
import { epidemicRegistration, missingIn, newRegistration, NO_SYMPTOM, type YesNo } from './registration'
import { temperatureProblem } from './temperature'

const USER = 1
const BUYER = 2

const refusals = {
  overseasValue: '您14日内有境外旅居史\r\n或接触史，不可购买此药品',
  riskAreasValue: '您14日内去过中高风\r\n险地区，不可购买此药品',
  touchValue: '您及共同生活者14日内有\r\n京外旅居史，不可购买此药品',
}

export type Question = keyof typeof refusals

const tell = (title: string) => void (title && showToast({ title }))

/** The form that some regions ask for before they let a medicine be sold. */
export function useRegistration() {
  const form = reactive(newRegistration())
  // These refs are tied to the form's own fields, so a person written by another page lands
  // directly in the form.
  offerToPages({ user_person: toRef(form, 'user_person'), buy_person: toRef(form, 'buy_person') })

  const known = createLoader({
    ask: () => getData(apiTable.antiepidemic.antiepidemic_user_list, 'GET'),
    onRecord({ list }) {
      // The type is compared as a number because it may come as text; without a match the person
      // stays undefined and missingIn asks for it.
      const first = (type: number) => list.find((person) => Number(person.type) === type)
      // Somebody may have been added meanwhile.
      form.user_person ??= first(USER)
      form.buy_person ??= first(BUYER)
    },
  })

  /** A yes is told to stand in the way, and taken back. */
  function changeStatus(question: Question, answer: YesNo) {
    form[question] = answer
    if (answer === '否') return
    tell(refusals[question])
    // The yes stands for half a second and then goes back to '否', so it does not last in the form.
    setTimeout(() => (form[question] = '否'), 500)
  }

  function choose_symptom(symptom: string) {
    form.symptom_flag = symptom
    if (symptom === NO_SYMPTOM) return
    tell('您的症状暂时不可购\r\n买此药品，请及时就医')
    setTimeout(() => (form.symptom_flag = NO_SYMPTOM), 1000)
  }

  function temperatureNow() {
    const problem = temperatureProblem(form.temperature)
    // An unusable value is emptied, so that saving cannot go on with it: 37.5 is told as a fever
    // and cleared, and missingIn then asks for a temperature, while 36.5 stays.
    if (problem) form.temperature = ''
    tell(problem)
  }

  async function preserve() {
    const missing = missingIn(form)
    if (missing) return tell(missing)
    // Both pages are taken before the wait, since another page may be on top by the time the reply
    // comes.
    const [page, below] = [topPage(), pageBelow()]
    const reply = await answerToTap(getData(apiTable.antiepidemic.add, 'POST', epidemicRegistration(form)))
    if (reply?.code !== 0) return
    tell('保存成功')
    // Has to happen before going back, so that the page below already holds the value when it
    // shows again.
    below?.write('policy_id', reply.data)
    await navigateBack(1, page)
  }

  onLoad(() => {
    void known.load()
    void loadRegionTree()
  })

  // Being reactive, the object unwraps the computed symptom, so users read it without .value.
  return reactive({
    form,
    symptom: computed(() => known.record?.symptom ?? []),
    changeStatus,
    choose_symptom,
    temperatureNow,
    phone: () => tell(mobilePattern.test(form.user_phone) ? '' : '请输入正确的手机号'),
    preserve: oneAtATime(preserve),
  })
}
