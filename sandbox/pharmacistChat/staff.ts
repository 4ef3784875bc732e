/*
 * Lets a person at the sandbox desk speak and act in a pharmacist's place. The levers find their
 * conversation by user_id and group_id and pass it on to the speaking functions; chatDesk lists
 * open chats with those same two ids, next to the state of the answersItself switch. Handing over
 * is given an unreferenced 1.5 second timer, which does not keep the process alive.
 */
import type { Hono } from 'hono'
import { onSaleAmong } from '../catalogue/addedGoods'
import { act, switchFor } from '../levers'
import { goodsPictures } from '../pictures/goods'
import { users } from '../users/user'
import type { World } from '../world'
import { desk } from './attending'
import { cutConnections, isListening } from './clients'
import { conversation, conversationsOf, type Conversation } from './conversations'
import { end, handOver, recommend, say, showPictures, warn, withdraw } from './speaking'

const SHOWN = 5
const LAST_LINES = 6

type Staff = (world: World, talk: Conversation, text: string) => void

const inTalk = (name: string, title: string, run: Staff) =>
  act(name, title, (world, { user_id, group_id, text = '' }) => run(world, conversation(world, Number(user_id), Number(group_id)), text))

/**
 * Any run of non-digits separates ids: "12, 7" gives [12, 7]. Text without digits still yields
 * zeros, since Number('') is 0.
 */
const goodsNamed = (world: World, ids: string) => onSaleAmong(world, ids.split(/\D+/).map(Number))

/**
 * Only '1' switches it on; any other value, or none, switches it off. It has a name because
 * chatDesk reports its state too.
 */
const play = act('pharmacist-play', '由我扮演药师', (world, { on }) => void (desk(world).answersItself = on === '1'))

/** What a person at the desk can do in a pharmacist's place; `text` holds the words or the goods' ids. */
export const chatActs = [
  inTalk('pharmacist-say', '回复', say),
  inTalk('pharmacist-recommend', '推荐商品', (world, talk, ids) => {
    const goods = goodsNamed(world, ids)
    if (goods.length) recommend(world, talk, goods)
  }),
  inTalk('pharmacist-picture', '发商品图', (world, talk, ids) => {
    // The slice inside flatMap takes at most one picture of each article, and nothing from an
    // article without pictures.
    const pictures = goodsNamed(world, ids).flatMap(({ look, family }) => goodsPictures(look, family.points).slice(0, 1))
    if (pictures.length) showPictures(world, talk, pictures)
  }),
  inTalk('pharmacist-withdraw', '撤回', (world, talk) => {
    const last = talk.said.findLast(({ pharmacist_content }) => pharmacist_content)
    if (last) withdraw(world, talk, last.id)
  }),
  inTalk('pharmacist-hand-over', '转接', (world, talk) => handOver(world, talk, (work) => setTimeout(work, 1500).unref())),
  inTalk('pharmacist-warn', '系统提示', (world, talk, text) => warn(world, talk, text || '药师暂时离开，回来后会尽快回复您')),
  inTalk('pharmacist-end', '结束', (world, talk) => end(world, talk)),
  play,
  act('cut-chats', '断开聊天连接', cutConnections),
]

const lineOf = ({ user_content, pharmacist_content, message_data }: Conversation['said'][number]) => {
  const content = user_content || pharmacist_content
  // An empty string falls back to message_data; a list shows only its length, so three items read
  // [3项内容].
  const text = typeof content === 'string' ? content || message_data : `[${content.length}项内容]`
  return { who: user_content ? 'user' : pharmacist_content ? 'pharmacist' : 'notice', text }
}

export function chatDesk(app: Hono, world: World) {
  app.get('/chat-switches', (c) => c.json([switchFor(play, desk(world).answersItself)]))
  // The limit comes after the filter, so idle chats take none of the five places.
  app.get('/chats', (c) =>
    c.json(
      [...users(world).values()]
        .flatMap(({ id, nickname }) => conversationsOf(world, id).map((talk) => ({ talk, nickname })))
        // Whoever has asked and left still waits for an answer.
        .filter(({ talk }) => isListening(world, talk) || talk.said.at(-1)?.user_content)
        .slice(0, SHOWN)
        .map(({ talk, nickname }) => ({
          user_id: talk.userId,
          group_id: talk.groupId,
          title: `${nickname} · ${talk.pharmacist.name}药师`,
          lines: talk.said.slice(-LAST_LINES).map(lineOf),
        })),
    ),
  )
}
