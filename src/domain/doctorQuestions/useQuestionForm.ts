/*
 * Leads the user through a scripted conversation, from the patient over allergies and special
 * groups to the question, and then has the question created. An answer adds a line, and after a
 * pause the next prompt follows; only after another pause does the next step open and load its
 * choices. The transcript is itself the content of the final request, so what stands on the screen
 * is also what is sent.
 */
import { LOGIN_ENDED } from '@contract/api/endpoint'
import type { OpeningLine } from '@contract/records/doctorQuestion'
import { computed, onBeforeUnmount, shallowReactive } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'
import { tellRefusal } from './useDoctorQuestion'

interface Choice {
  id: number | string
  name: string
}

type Step = 'patient' | 'allergy' | 'special' | 'question' | 'creating'

const lines: Record<Step, string> = {
  patient: '为了给您提供更精确的用药指导，请您确认患者信息',
  allergy: '请问用药人是否对以下药物过敏？',
  special: '请问用药人是否属于以下特殊人群？？',
  question: '请简单描述您想要咨询的问题？',
  creating: '请稍等，将为您转接药师进行用药指导',
}
/**
 * The order of the keys in lines is the order of the steps, so moving a line there changes the
 * course of the conversation.
 */
const steps = Object.keys(lines) as Step[]
/** Between an answer, the next line and what is to be answered, in ms. */
const PAUSE = 1000

export const firstLine: OpeningLine = { type: 'd', value: lines.patient }

/** Gathers a question to a doctor line by line, as in a conversation. */
export function useQuestionForm(onLine: () => void, onCreated: (problem_id: number) => void) {
  const user = apiTable.user
  const spring = apiTable.spring
  const state = shallowReactive({
    topquestion: [firstLine],
    /** What waits for an answer now; nothing between two steps. */
    step: 'patient' as Step | undefined,
    pat_id: '' as number | string,
    /** The answer is written instead of chosen. */
    isTyping: false,
    text: '',
    hasFailed: false,
  })

  const choices = {
    patient: createLoader({ ask: () => getData(user.information, 'GET', { page: 1 }) }),
    allergy: createLoader({ ask: () => getData(user.drug_allergy, 'GET', { page: 1 }) }),
    special: createLoader({ ask: () => getData(spring.special, 'GET', { page: 1 }) }),
  }
  // Only the first three steps have something to choose from; for the question, the creating and
  // the time between steps this is undefined.
  const present = computed(() => (state.step && state.step in choices ? choices[state.step as keyof typeof choices] : undefined))

  let timer: ReturnType<typeof setTimeout> | undefined
  const pause = () => new Promise<void>((resolve) => (timer = setTimeout(resolve, PAUSE)))
  // Clearing the timer leaves the awaited promise pending, so an answer that is in its pause goes
  // no further once the page is gone.
  onBeforeUnmount(() => clearTimeout(timer))

  function say(type: OpeningLine['type'], value: string) {
    // The state is only shallowly reactive, so a new array is needed for the line to show. The
    // comparison in establish also relies on each line making a new array.
    state.topquestion = [...state.topquestion, { type, value }]
    onLine()
  }

  async function answer(value: string) {
    // From 'patient' at index 0 this gives 'allergy' at index 1. It needs a step that is set and
    // is not the last one.
    const next = steps[steps.indexOf(state.step!) + 1]!
    // With no step set the choices are empty until the next prompt has been said, so there is
    // nothing to choose during the pauses.
    Object.assign(state, { step: undefined, isTyping: false, text: '' })
    say('p', value)
    await pause()
    say('d', lines[next])
    await pause()
    Object.assign(state, { step: next, isTyping: next === 'question' })
    if (next === 'creating') return establish()
    const loader = present.value
    if (loader && (await loader.load()) === 'failed') void tellRefusal(loader.problem?.reason)
  }

  const establish = oneAtATime(async () => {
    state.hasFailed = false
    const { topquestion, pat_id } = state
    const reply = await answerToTap(getData(spring.founder, 'POST', { content: JSON.stringify(topquestion), pat_id }))
    // The reply counts only if the transcript is still the very array that was sent.
    if (state.topquestion !== topquestion) return
    if (reply?.code === 0) return onCreated(reply.data.problem_id)
    // A missing reply and a refusal both allow a retry, which sends the same transcript again
    // without adding a line.
    state.hasFailed = true
    if (reply?.code !== LOGIN_ENDED) void tellRefusal(reply?.msg)
  })

  return {
    state,
    choices: computed((): Choice[] => present.value?.record?.list ?? []),
    /** Choices that did not come, or a question that was not taken. */
    canRetry: computed(() => state.hasFailed || (!!present.value?.problem && !present.value.loading)),
    retry: () => (state.hasFailed ? establish() : present.value?.load()),
    load: choices.patient.load,
    isLoaded: computed(() => !!choices.patient.record),
    choose({ id, name }: Choice) {
      // The patient's id is kept for the request, while later steps pass on only the name. In
      // those steps an id of 0 or '0' does not answer but opens the text field.
      if (state.step === 'patient') state.pat_id = id
      else if (Number(id) === 0) return void (state.isTyping = true)
      void answer(name)
    },
    confirm() {
      const text = state.text.trim()
      if (!text) return void showToast({ title: '请输入内容', icon: 'error' })
      void answer(text)
    },
  }
}

export type QuestionForm = ReturnType<typeof useQuestionForm>
