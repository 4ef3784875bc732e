/*
 * Keeps a conversation with a doctor current by asking again every five seconds, and sends the
 * user's texts and pictures into it. Showing the page starts the timer; hiding or unmounting it,
 * or a closed question, stops it. All looks share one loader, whose record gives the closing line
 * and tells whether something new was said. A message counts as delivered if the server's reply
 * says so or if it turns up among the user's own bubbles.
 */
import { LOGIN_ENDED } from '@contract/api/endpoint'
import { computed, onBeforeUnmount, shallowReactive } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { onOtherViewer } from '@/domain/loading/onOtherViewer'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData, lookUp } from '@/domain/server/request'
import { onHide, onShow, usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { waitVisibly } from '@/platform/waiting'
import { serverNow } from '@/store/serverClock'
import { inTurn } from '@/utils/inTurn'
import { oneAtATime } from '@/utils/oneAtATime'
import { tell } from '@/utils/tell'
import { askedAt, closingLine, readQuestion, type QuestionBubble } from './questionRecord'

/** In ms. */
const PAUSE = 5000

/**
 * An empty or missing reason tells nothing, so callers can pass on whatever the reply holds.
 */
export const tellRefusal = (reason = '') => reason && tell(reason)

/** A question to a doctor: looked up again and again while its page shows, and gone on with until it closes. */
export function useDoctorQuestion(id: string, onNews: () => void) {
  const { quesdetail, cydetail, inquiry } = apiTable.spring
  const page = usePage()
  const untold = { times: '', headtitle: '医生问诊', assistant: '' }
  const state = shallowReactive({ problem_id: id, text: '', ...untold })
  onOtherViewer(() => Object.assign(state, untold))

  /** Trouble is told once, not at every look. */
  let isTold = false
  // Chooses the request for the next look and whether onRecord also sets the time and the doctor's
  // name. It is set just before the loader runs, because ask and onRecord take no argument for it.
  let isWhole = true
  const detail = createLoader({
    ask: () =>
      (isTold ? lookUp : getData)(isWhole ? cydetail : quesdetail, 'POST', { problem_id: state.problem_id }),
    read: ({ data }) => readQuestion(data),
    onRecord(question) {
      state.assistant = closingLine(question, serverNow())
      if (question.isClosed) stop()
      if (!isWhole) return
      state.times = askedAt(question)
      if (question.doctor) state.headtitle = question.doctor
    },
  })

  async function load(whole: boolean) {
    isWhole = whole
    // Undefined before the first record, which differs even from a length of 0, so the first load
    // counts as news. Later only a changed count does, such as 4 bubbles becoming 5.
    const before = detail.record?.said.length
    const outcome = await detail.load()
    // Without a record the page itself tells.
    if (outcome === 'failed' && !isTold && detail.record) void tellRefusal(detail.problem?.reason)
    // An overtaken look says nothing about success or failure, so it leaves the flag as it was.
    if (outcome !== 'overtaken') isTold = outcome === 'failed'
    if (outcome === 'loaded' && before !== detail.record?.said.length) onNews()
    return outcome
  }

  let timer: ReturnType<typeof setInterval> | undefined
  const stop = () => clearInterval(timer)
  function follow() {
    // Showing the page and begin can both come here; without this a second timer would run beside
    // the first, and stop would no longer reach the older one.
    stop()
    if (!state.problem_id || detail.record?.isClosed) return
    // A tick is skipped while a look is still under way, so slow replies do not pile up requests.
    timer = setInterval(() => detail.loading || load(false), PAUSE)
    void load(!detail.record)
  }
  onShow(follow)
  onHide(stop)
  onBeforeUnmount(stop)

  const ownBubbles = () => detail.record?.said.filter(({ from }) => from === 'p') ?? []
  /** Without an answer, the question itself tells whether a message has arrived. */
  let inDoubt: { content: string; before: number } | undefined

  const deliver = inTurn(async (type: 'text' | 'image', content: string) => {
    // The user's other phone may have added something, too.
    const isIt = ({ text }: QuestionBubble) => text === (type === 'text' ? content.trim() : undefined)
    // Only bubbles added after the count was taken are searched, so an older message with the same
    // words is not mistaken for this one: with 3 own bubbles before, the search starts at the
    // fourth.
    const hasArrived = async (before: number) => (await waitVisibly(load(true))) === 'loaded' && ownBubbles().slice(before).some(isIt)

    // When the same content is sent again after a doubtful try, it is first looked for from the
    // old count on. If it has arrived meanwhile, it is not sent twice.
    if (inDoubt?.content === content && (await hasArrived(inDoubt.before))) return true
    const before = ownBubbles().length
    const reply = await answerToTap(getData(inquiry, 'POST', { content, type, problem_id: state.problem_id }))
    if (reply && reply.code !== 0) {
      if (reply.code !== LOGIN_ENDED) void tellRefusal(reply.msg)
      return false
    }
    const isThere = await hasArrived(before)
    // Doubt remains only when there was neither a reply nor a matching bubble; the old count is
    // kept for the next try.
    inDoubt = reply || isThere ? undefined : { content, before }
    return !!reply || isThere
  })

  return {
    state,
    detail,
    isOpen: computed(() => !!detail.record && !detail.record.isClosed),
    begin(problem_id: number | string) {
      state.problem_id = String(problem_id)
      // If the page was shown before there was an id, follow returned without a timer, so it has
      // to be started here. On a hidden page the next showing does it.
      if (page.shown) follow()
    },
    sendText: oneAtATime(async () => {
      const { text } = state
      if (!text.trim()) return void showToast({ title: '请输入内容', icon: 'error' })
      // What was typed meanwhile stays.
      if ((await deliver('text', text)) && state.text.startsWith(text)) state.text = state.text.slice(text.length)
    }),
    sendPictures: (urls: string[]) => deliver('image', JSON.stringify(urls)),
  }
}

export type DoctorQuestionTalk = ReturnType<typeof useDoctorQuestion>
