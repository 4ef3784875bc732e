import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { clickLogin } from '@/domain/session/loginGuard'
import { waitVisibly } from '@/platform/waiting'
import { collects, likes } from '@/store/community'
import { oneAtATimeEach } from '@/utils/oneAtATime'
import { lookAtWork } from './askForWorks'
import { collectOf, counted, likeOf, type ToldWork } from './toldWork'

const marks = {
  like: { facts: likes, of: likeOf, address: apiTable.health.article_like_switch },
  collect: { facts: collects, of: collectOf, address: apiTable.health.article_collect_switch },
}

type Kind = keyof typeof marks

/**
 * The server only turns a mark over. Whoever sees an old one, because a reply got lost or he has just logged in,
 * would get the opposite of what he taps; hence the look before.
 */
const turnOver = oneAtATimeEach(async (_key: string, kind: Kind, work: ToldWork) => {
  const { facts, of, address } = marks[kind]
  const isWanted = !of(work).isOn
  if (!facts.isSure(work.id, 'isOn') && !(await waitVisibly(lookAtWork(work.id)))) return
  if (!!of(work).isOn === isWanted) return

  const reply = await answerToTap(getData(address, 'GET', { article_id: work.id }))
  if (!reply) facts.doubt(work.id, 'isOn')
  if (reply?.code !== 0) return
  const { isOn, count } = of(work)
  // A list that left after the tap may have told already.
  if (!!isOn !== isWanted) facts.change(work.id, { isOn: isWanted, count: counted(count, isWanted ? 1 : -1) })
})

const switchMark = async (kind: Kind, work: ToldWork) => {
  if (clickLogin()) await turnOver(`${kind} ${work.id}`, kind, work)
}

export const switchLike = (work: ToldWork) => switchMark('like', work)
export const switchCollect = (work: ToldWork) => switchMark('collect', work)
