/*
 * Asks each user five health questions a day and rewards the score with a coupon. Questions and
 * choices are not stored but shuffled again from a seed on each call, while verdicts and prize are
 * kept per user. Both routes go through today, which clears them when the day changes, and both
 * answer with the whole quiz.
 */
import { createBases } from '../../contract/api/endpoint'
import type { Quiz, QuizVerdict } from '../../contract/records/games'
import { off } from '../coupons/data'
import { dayOf } from '../days'
import { giveCoupon } from '../lottery/giveCoupon'
import { chance } from '../pictures/chance'
import { guarded, refuse, type UserCall } from '../serve'
import { userSlice } from '../world'
import { inWords } from './prizes'
import { questions, type Question } from './questions'

const ASKED = 5
const activity = { type: 4, name: '健康问答' }

/** By right answers, the most first. */
const rewards = [
  { from: ASKED, offer: off('健康达人券', 8, 0, 7) },
  { from: 3, offer: off('好学满减券', 6, 49, 7) },
]

/**
 * The same seed has to give the same order, since a choice is judged against a second shuffle, not
 * the one that was shown.
 */
function shuffled<T>(all: readonly T[], seed: string): T[] {
  const { number } = chance(seed)
  return all
    .map((one) => ({ one, place: number(0, 1) }))
    .sort((first, second) => first.place - second.place)
    .map(({ one }) => one)
}

const player = userSlice(() => ({ day: '', verdicts: [] as QuizVerdict[], prize: undefined as Quiz['prize'] }))

const choicesOf = ({ text, choices }: Question, day: string) => shuffled(choices, `${day} ${text}`)

function today({ world, user, now, body }: UserCall) {
  if (body.number('id') !== 1) refuse('活动不存在')
  const me = player(world, user.id)
  const day = dayOf(now)
  if (me.day !== day) Object.assign(me, { day, verdicts: [], prize: undefined })
  return { me, day, asked: shuffled(questions, `${day} ${user.id}`).slice(0, ASKED) }
}

function quizOf(call: UserCall): Quiz {
  const { me, day, asked } = today(call)
  const { verdicts, prize } = me
  return { day, questions: asked.map((question) => ({ text: question.text, choices: choicesOf(question, day) })), verdicts, prize }
}

/** The first answer to a question stands, however often it arrives. */
function answer(call: UserCall): Quiz {
  const { world, user, body } = call
  const { me, day, asked } = today(call)
  const [number, chosen] = [body.number('number', -1), body.number('choice', -1)]
  // A page left open overnight still shows the old questions, so its answers must not count for
  // the new ones.
  if (body.text('day') !== day) refuse('新的一天，题目也换新啦')
  // Verdicts fill up in order, so their count is the number of the next question; a lower number
  // was answered before.
  if (number < me.verdicts.length) return quizOf(call)
  const question = number === me.verdicts.length ? asked[number] : undefined
  const choices = question && choicesOf(question, day)
  if (!choices?.[chosen]) refuse('请重新打开页面再答题')
  // The first choice in the unshuffled question is the right one; its place in the shuffled list
  // is what the app gets.
  me.verdicts.push({ chosen, right: choices.indexOf(question!.choices[0]), why: question!.why })
  if (me.verdicts.length === ASKED) {
    const score = me.verdicts.filter((verdict) => verdict.chosen === verdict.right).length
    // The first match wins, so the order of rewards matters: 5 right gives the first, 4 or 3 the
    // second, 2 none.
    const reward = rewards.find(({ from }) => score >= from)
    me.prize = reward ? inWords(giveCoupon(world, user.id, reward.offer, activity)) : null
  }
  return quizOf(call)
}

const { api } = createBases('/')

export const quizzing = {
  routes: [guarded(api<Quiz>('quiz/index'), quizOf), guarded(api<Quiz>('quiz/answer'), answer)],
}
