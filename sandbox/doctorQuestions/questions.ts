/*
 * Keeps the questions of each user and the messages in them. A question begins with the last of
 * its opening answers as first message; begin and goOn both pass through hear, which stores the
 * patient's message together with the doctor's answer, dated four seconds ahead. No timer runs:
 * detailOf hides whatever lies ahead of the world's clock, so the answer shows once the clock has
 * reached it.
 */
import type { DoctorQuestion, OpeningLine, QuestionItem } from '../../contract/records/doctorQuestion'
import { refuse } from '../serve'
import { userSlice, type World } from '../world'
import { samples } from './data'
import { answerTo, type Asked } from './doctor'

const DAY = 86_400_000
const TURNS = 20
/** How long a doctor needs, in ms. */
const THINKING = 4000

interface Said {
  from: 'd' | 'p'
  /** What a doctor is still writing lies ahead. */
  at: number
  items: QuestionItem[]
}

interface Question {
  id: number
  opening: OpeningLine[]
  patient: Asked['patient']
  said: Said[]
}

export const questionsOf = userSlice((world: World, userId) =>
  (samples[userId] ?? []).map(({ id, patient, answers, hoursAgo }): Question => {
    // Three hours ago is 10,800,000 ms before the beginning, so the answer four seconds later is
    // visible at once.
    const at = world.begun - hoursAgo * 3_600_000
    return begin(world, { id, patient, opening: openingOf(answers) }, at)
  }),
)

const lines = [
  '为了给您提供更精确的用药指导，请您确认患者信息',
  '请问用药人是否对以下药物过敏？',
  '请问用药人是否属于以下特殊人群？？',
  '请简单描述您想要咨询的问题？',
  '请稍等，将为您转接药师进行用药指导',
]
/**
 * Five lines meet four answers: the last line gets no reply, and a full opening has nine entries.
 */
const openingOf = (answers: string[]): OpeningLine[] =>
  lines.flatMap((value, i): OpeningLine[] => [
    { type: 'd', value },
    ...(answers[i] ? [{ type: 'p' as const, value: answers[i] }] : []),
  ])

const answersIn = (opening: OpeningLine[]) => opening.filter(({ type }) => type === 'p').map(({ value }) => value)
export const wordsOf = ({ opening }: Question) => answersIn(opening).at(-1) ?? ''
const text = (words: string): QuestionItem[] => [{ type: 'text', text: words }]

/** Keeps what the patient says, and the doctor's answer to it. */
function hear(world: World, { opening, patient, said }: Question, items: QuestionItem[], at: number) {
  // The answers stand in the order name, allergy, group, question; the name is skipped because
  // patient carries it.
  const [, allergy = '', group = ''] = answersIn(opening)
  said.push({ from: 'p', at, items })
  // Gathered after the push, so the new message is the last one, as answerTo expects.
  const told = said.flatMap(({ from, items }) => (from === 'p' ? [items] : []))
  said.push({ from: 'd', at: at + THINKING, items: text(answerTo(world, { patient, allergy, group }, told)) })
}

function begin(world: World, facts: Omit<Question, 'said'>, at: number): Question {
  const question: Question = { ...facts, said: [] }
  hear(world, question, text(wordsOf(question)), at)
  return question
}

export function ask(world: World, userId: number, opening: OpeningLine[], patient: Asked['patient']): Question {
  if (answersIn(opening).length !== 4 || !answersIn(opening).every(Boolean)) refuse('请先回答全部问题')
  const all = questionsOf(world, userId)
  // Whoever did not see the answer sends the same question once more.
  const isSame = (one: Question) => !isClosed(world, one) && JSON.stringify(one.opening) === JSON.stringify(opening)
  // A closed question does not match, so the same opening sent a day later starts a new one.
  const known = all.find(isSame)
  if (known) return known
  const question = begin(world, { id: world.nextId(), opening, patient }, world.now())
  all.unshift(question)
  return question
}

export const findQuestion = (world: World, userId: number, id: number) =>
  questionsOf(world, userId).find((question) => question.id === id) ?? refuse('问题不存在')

/**
 * The message that came with the opening is no turn: three messages of the patient make two.
 */
const turnsOf = ({ said }: Question) => said.filter(({ from }) => from === 'p').length - 1

/**
 * The day runs from the first message, and later ones do not prolong it.
 */
const isClosed = (world: World, question: Question) =>
  world.now() - question.said[0]!.at >= DAY || turnsOf(question) >= TURNS

export function goOn(world: World, question: Question, items: QuestionItem[]) {
  if (isClosed(world, question)) refuse('问题已关闭，请重新提问')
  hear(world, question, items, world.now())
}

export function detailOf(world: World, question: Question): DoctorQuestion {
  // Messages sent while the doctor writes are stored after his answer: times 0, 4000, 1000, 5000
  // must be shown as 0, 1000, 4000, 5000.
  const said = question.said.filter(({ at }) => at <= world.now()).toSorted((one, other) => one.at - other.at)
  return {
    content: said.map(({ from, at, items }) => ({ type: from, created_time_ms: at, content: JSON.stringify(items) })),
    problem: { interaction: turnsOf(question), status: isClosed(world, question) ? 'c' : 's' },
    jh_content: question.opening,
    doctor: said.some(({ from }) => from === 'd') ? { name: '周静文医生' } : '',
  }
}
