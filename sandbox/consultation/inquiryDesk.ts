/*
 * Serves the web page of a single inquiry: reading it, speaking, ending it and ordering what was
 * prescribed. The key in the path finds the inquiry, and no user is asked for. The handlers share
 * `answer`, which looks up the inquiry and runs their work inside `replyOf`.
 */
import type { Context, Hono } from 'hono'
import { orderBook } from '../orders/book'
import { isPaid } from '../orders/order'
import { patientText } from '../orders/prescriptions'
import { refuse, replyOf } from '../serve'
import type { World } from '../world'
import { end, inquiryAt, isEnded, say, type Inquiry } from './inquiries'
import { prescriptionOrder } from './prescribed'
import { entriesOf } from './records'

const LONGEST = 300

/** What the hospital's page for an inquiry asks for. Whoever has its key may speak there. */
export function inquiryDesk(app: Hono, world: World) {
  const answer = (c: Context, work: (inquiry: Inquiry) => unknown) => {
    const inquiry = inquiryAt(world, c.req.param('key') ?? '')
    // An unknown key gets status 404 and the work is not run.
    return inquiry ? replyOf(() => work(inquiry)).then((reply) => c.json(reply)) : c.json({ code: 1, msg: '没有找到这次问诊' }, 404)
  }
  app.get('/inquiries/:key', (c) =>
    answer(c, (inquiry) => {
      // Loading the page counts as looking, so what has arrived by now is no longer unread in the
      // app.
      inquiry.readAt = world.now()
      const { doctor, department, type, orderId } = inquiry
      const order = orderId ? orderBook(world).get(orderId) : undefined
      return {
        ...{ doctor, department, type },
        patient: patientText(inquiry),
        isEnded: isEnded(world, inquiry),
        isPaid: !!order && isPaid(order),
        entries: entriesOf(world, inquiry),
      }
    }),
  )
  app.post('/inquiries/:key/say', async (c) => {
    // A body that is not valid JSON is treated as an empty text.
    const { text } = await c.req.json<{ text?: unknown }>().catch(() => ({ text: '' }))
    // Trimmed before it is cut, so blanks at the front do not use up the 300 characters.
    const words = String(text ?? '').trim().slice(0, LONGEST)
    return answer(c, (inquiry) => {
      // Perhaps on another phone, which this one does not know yet.
      if (isEnded(world, inquiry)) refuse('本次问诊已结束，医生收不到这条消息，请重新问诊')
      // An empty message changes nothing and gets a normal reply.
      if (words) say(world, inquiry, words)
    })
  })
  // An inquiry that has ended keeps its first end. One whose end still lies ahead is ended now.
  app.post('/inquiries/:key/end', (c) =>
    answer(c, (inquiry) => void (isEnded(world, inquiry) || end(inquiry, world.now()))),
  )
  app.post('/inquiries/:key/order', (c) =>
    answer(c, (inquiry) => `/pages/orderDetail/orderDetail?order_id=${prescriptionOrder(world, inquiry).id}`),
  )
}
