/*
 * Puts the talk with a doctor on the app's addresses: open a question, go on with it, list, read
 * and delete. The handlers turn request fields into messages and leave the rules to questions.ts.
 * Apart from the list of special groups, the routes are guarded, because questions are kept by
 * user.
 */
import type { OpeningLine } from '../../contract/records/doctorQuestion'
import { api } from '../api'
import { momentOf } from '../days'
import type { Domain } from '../domain'
import { pageOf } from '../paging'
import { findPatient } from '../patients/patients'
import { guarded, refuse, serve, type UserCall } from '../serve'
import { specialGroups } from './data'
import { ask, detailOf, findQuestion, goOn, questionsOf, wordsOf } from './questions'

const PICTURES = 9

/**
 * Searches among the user's own questions, so another user's id is refused just like an unknown
 * one.
 */
const called = ({ world, user, body }: UserCall) => findQuestion(world, user.id, body.number('problem_id'))

function itemsIn({ body }: UserCall) {
  if (body.text('type') === 'image') {
    // Entries that are empty or no strings are dropped before counting, so nine pictures and one
    // empty entry still pass.
    const files = body.json<string[]>('content', []).filter((file) => typeof file === 'string' && file)
    return files.length && files.length <= PICTURES ? files.map((file) => ({ type: 'image', file })) : refuse('请选择图片')
  }
  return [{ type: 'text', text: body.text('content') || refuse('请输入内容') }]
}

/** The outside service at which doctors answer, as the shop's own server passes it on. */
export const doctorQuestions: Domain = {
  routes: [
    serve(api.spring.special, () => ({ list: specialGroups })),
    guarded(api.spring.account, () => null),
    guarded(api.spring.issue, ({ world, user, body }) =>
      pageOf(questionsOf(world, user.id), body, 20).list.map((question) => ({
        problem: { id: question.id, ask: wordsOf(question), created_time: momentOf(question.said[0]!.at) },
      })),
    ),
    guarded(api.spring.founder, ({ world, user, body }) => {
      const patient = findPatient(world, user.id, body.number('pat_id'))
      return { problem_id: ask(world, user.id, body.json<OpeningLine[]>('content', []), patient).id }
    }),
    guarded(api.spring.quesdetail, (call) => detailOf(call.world, called(call))),
    guarded(api.spring.inquiry, (call) => {
      goOn(call.world, called(call), itemsIn(call))
      return null
    }),
    guarded(api.spring.delectwt, (call) => {
      const all = questionsOf(call.world, call.user.id)
      // Splicing changes the user's kept list itself. An unknown id is refused by called, so
      // indexOf does not give -1, which would remove the last question.
      all.splice(all.indexOf(called(call)), 1)
      return null
    }),
  ],
}
