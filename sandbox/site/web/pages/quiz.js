/*
 * Runs a quiz from one `day` record that the server keeps. `begin` loads it and goes either to the
 * next open question or to the result. `pose` sends the tapped choice, `judge` shows the verdict
 * that comes back, and its button leads to `pose` again or to `finish`. Progress is not counted
 * here: the number of verdicts says how far the reader is, so a reload resumes at the right
 * question.
 */
import { element } from '../element.js'
import { button, createScreen } from '../screen.js'
import { ticket, toCoupons } from './shake.js'

/** @typedef {import('../../../../contract/records/games').Quiz} Quiz */

/** Five questions a day; the server judges. @param {URLSearchParams} options */
export function quiz(options) {
  const fields = { id: options.get('id') ?? '' }
  // After another login the screen calls `begin`, since the verdicts shown belonged to the former
  // one.
  const screen = createScreen(options, { look: 'game quiz', onUser: begin })

  function begin() {
    // With 2 verdicts on 5 questions the third is posed; with 5 the result is shown.
    void screen.load('quiz/index', fields, (/** @type {Quiz} */ day) => (day.verdicts.length < day.questions.length ? pose(day) : finish(day)))
  }

  /** @param {Quiz} day @param {number} number */
  const steps = ({ questions, verdicts }, number) =>
    element(
      'ol',
      { class: 'steps', 'aria-label': `第${number + 1}题，共${questions.length}题` },
      ...questions.map((_, i) => {
        const verdict = verdicts[i]
        // A verdict outranks the current position: once question 3 is judged, its step is coloured
        // though `number` still points at it.
        return element('li', { class: verdict ? (verdict.chosen === verdict.right ? 'right' : 'wrong') : i === number ? 'now' : '' })
      }),
    )

  /** @param {Quiz} day */
  function pose(day) {
    // Counted from zero, so this is the index of the first question without a verdict; it also
    // tells the server which one is answered.
    const number = day.verdicts.length
    const { text, choices } = day.questions[number]
    const trouble = element('div', {})
    const buttons = choices.map((choice, i) => button(choice, () => void answer(i), 'choice'))

    /** @param {number} choice */
    async function answer(choice) {
      // Locked before the call, so that a second tap cannot send another answer. They stay locked
      // on failure, as the retry repeats the same choice.
      buttons.forEach((one, i) => {
        one.toggleAttribute('disabled', true)
        one.setAttribute('aria-pressed', String(i === choice))
      })
      trouble.replaceChildren()
      const reply = await screen.call('quiz/answer', { ...fields, day: day.day, number, choice })
      // The reply is the whole day with the new verdict in it, which `judge` reads at `number`.
      if (reply?.code === 0) return judge(reply.data, number)
      // A refusal means that the page is out of date; whoever has to log in, or has no network, keeps his choice.
      const again = reply && reply.code > 0 ? begin : () => void answer(choice)
      trouble.replaceChildren(screen.explain(reply, again))
    }

    screen.show(
      steps(day, number),
      element('h1', {}, text),
      ...buttons,
      trouble,
      element('p', { class: 'grey' }, '每天五题，答对三题就有优惠券'),
    )
  }

  /** @param {Quiz} day @param {number} number */
  function judge(day, number) {
    const { text, choices } = day.questions[number]
    // `chosen` and `right` are indexes into `choices`: with chosen 0 and right 2, the first is
    // marked wrong and the third right.
    const { chosen, right, why } = day.verdicts[number]
    const isLast = number + 1 === day.questions.length
    screen.show(
      steps(day, number),
      element('h1', {}, text),
      ...choices.map((choice, i) =>
        element('p', { class: `choice ${i === right ? 'right' : i === chosen ? 'wrong' : ''}` }, choice),
      ),
      element('div', { class: 'card', role: 'status' }, element('b', {}, chosen === right ? '答对了' : '答错了'), element('p', {}, why)),
      isLast ? button('看看成绩', () => finish(day)) : button('下一题', () => pose(day)),
    )
  }

  /** @param {Quiz} day */
  function finish(day) {
    const score = day.verdicts.filter(({ chosen, right }) => chosen === right).length
    // The coupon hangs on `day.prize` alone; the score counted here is only shown.
    screen.show(
      steps(day, day.questions.length - 1),
      element('h1', {}, `答对${score}题`),
      ...(day.prize
        ? [element('p', {}, '送您一张优惠券，已放进卡包'), ticket(day.prize), button('去使用', toCoupons)]
        : [element('p', {}, '答对三题就有优惠券，明天再来试试')]),
      element('h2', {}, '今天学到的'),
      ...day.verdicts.map(({ right, why }, i) =>
        element('div', { class: 'card' }, element('b', {}, `${day.questions[i].text}${day.questions[i].choices[right]}`), element('p', {}, why)),
      ),
    )
  }

  begin()
  return { title: '健康问答', content: screen.content }
}
