/*
 * Keeps each user's latest self-test result and draws a picture of it. One route takes in a
 * report, checks it, stores it and returns the card; the other gives the stored result back or
 * refuses if there is none.
 */
import { createBases } from '../../contract/api/endpoint'
import type { SelfTestResult } from '../../contract/records/selfTest'
import { api } from '../api'
import type { Domain } from '../domain'
import { noteCard } from '../pictures/noteCard'
import { guarded, refuse } from '../serve'
import { userSlice } from '../world'

/** The questionnaire itself stands on the web site, which reports here what came out of it. */
const report = createBases('/').api<{ picture: string }>('health/health-self-test/report')

const LONGEST = 40

/**
 * The result sits inside an object so that a new report can replace it in place.
 */
const latest = userSlice((): { result?: SelfTestResult } => ({}))

export const selfTest: Domain = {
  routes: [
    guarded(api.healthSelf.detail, ({ world, user }) => latest(world, user.id).result ?? refuse('您还没有做过健康自测')),
    guarded(report, ({ world, user, body }) => {
      // The list may hold values of any type, so each is made a text and cut to length before it
      // is stored or drawn.
      const read = (text: unknown) => String(text).slice(0, LONGEST)
      const zz = body.json<unknown[]>('zz', []).slice(0, 10).map(read)
      if (!zz.length || !body.text('main_zz')) refuse('请至少选择一个症状')
      const result = { main_zz: read(body.text('main_zz')), primary_zz: read(body.text('primary_zz')), zz }
      latest(world, user.id).result = result
      const points = [`主要不适：${result.main_zz}`, `全部症状：${result.primary_zz}`, `可能是：${zz.join('、')}`, '结果仅供参考，不能代替医生诊断']
      return { picture: noteCard('我的健康自测', points, 'teal') }
    }),
  ],
}
