/*
 * Serves help questions with their answers and takes in feedback. Answers are turned into HTML
 * once at load and stored under an id computed from subject and place, the same id that the
 * question list gives out, so a detail request is a plain lookup. Feedback is kept per world and
 * is stored only after the tag, the length and the wording have passed.
 */
import { api } from '../api'
import { toHtml } from '../articles/article'
import type { Domain } from '../domain'
import { isRefused } from '../health/words'
import { refuse, serve, whole } from '../serve'
import { keptFile } from '../uploads'
import { slice } from '../world'
import { subjects, tags } from './data'

const LONGEST = 200
const MOST_PICTURES = 6

interface Feedback {
  /** Visitors may write too. */
  userId?: number
  tag: number
  content: string
  phone: string
  pictures: string[]
}

/** The newest last. */
export const feedback = slice(() => [] as Feedback[])

/**
 * The second question of subject 3 has place 1 and gets 3 * 100 + 1 + 1 = 302. Ids stay distinct
 * as long as a subject has at most 100 questions.
 */
const questionId = (subject: number, place: number) => subject * 100 + place + 1

const answers = new Map(
  subjects.flatMap(({ id, questions }) =>
    questions.map(([title, answer], place) => [questionId(id, place), { title, answer: toHtml(answer) }] as const),
  ),
)

/**
 * Shared by the separate check and by the sending itself, so feedback is tested even if the app
 * never asked beforehand.
 */
const checkWords = (content: string) => void (isRefused(content) && refuse('内容含有敏感词，请修改后再提交'))

export const help: Domain = {
  routes: [
    serve(api.help_feedback.cat_list, () => subjects.map(({ id, name }) => ({ id, name }))),
    serve(api.help_feedback.cat_question, ({ query }) => {
      const { id, questions } = subjects.find((one) => one.id === query.number('cat_id')) ?? refuse('该分类已下线')
      return questions.map(([title], place) => ({ id: questionId(id, place), title }))
    }),
    serve(api.help_feedback.detail, ({ query }) => answers.get(query.number('id')) ?? refuse('该问题已下线')),
    serve(api.help_feedback.tag_list, () => tags),
    serve(api.help_feedback.check_sensitive_word, ({ body }) => {
      checkWords(body.text('content'))
      return null
    }),
    serve(api.help_feedback.add, ({ world, user, body }) => {
      const [tag, content, phone] = [body.number('tag_id'), body.text('content'), body.text('phone')]
      if (!tags.some(({ id }) => id === tag)) refuse('请选择标签')
      // Exactly 200 still passes. The length counts UTF-16 units, so many emoji count as two.
      if (!content || content.length > LONGEST) refuse(`请用${LONGEST}字以内描述您的问题`)
      checkWords(content)
      // An address that keptFile does not confirm for this world is left out silently; the
      // feedback itself still goes through.
      const pictures = body.json<string[]>('img', []).filter((address) => keptFile(world, String(address)))
      const all = feedback(world)
      // Only the newest entry of the whole world is compared, so a repeat is stored again once
      // somebody else has written in between.
      const last = all.at(-1)
      // Whoever got no answer sends the same again.
      const isRepeated = last?.userId === user?.id && last?.content === content && last.tag === tag
      if (!isRepeated) all.push({ userId: user?.id, tag, content, phone, pictures: pictures.slice(0, MOST_PICTURES) })
      // A repeat gets the same thanks as the first sending.
      return whole({ code: 0, msg: '感谢您的反馈，我们会尽快处理', data: null })
    }),
  ],
}
