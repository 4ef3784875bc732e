/*
 * Takes a merchant's application from its sending to the opening. `apply` stores it as waiting,
 * the desk accepts or refuses it through the acts, and for an accepted one `depositBill` opens a
 * bill whose collection sets it to OPEN. Each step first looks at the state and refuses what does
 * not fit, so the state is what keeps the order.
 */
import type { ApplicationState } from '../../contract/records/merchant'
import { onOneLine } from '../addresses/addressBook'
import { act } from '../levers'
import { openBill } from '../payments/bills'
import { refuse, type UserCall } from '../serve'
import { shopOwnedBy } from '../shops/shops'
import { isMobile } from '../sms/codes'
import type { Point } from '../stores/nearStores'
import { slice, type World } from '../world'
import { readAnswers } from './answers'
import { deposits, forms, levels, SUMMARY } from './data'
import { openFor } from './opening'

const OPEN = 0
/**
 * NONE is never stored; `stateOf` gives it when there is no application.
 */
const [NONE, ACCEPTED, WAITS, REFUSED] = [1, 2, 3, 4] as const
const SHOP = 1

export interface Application {
  userId: number
  type: number
  state: ApplicationState | typeof OPEN
  name: string
  contact: string
  mobile: string
  phone: string
  address: string
  place: Point
  summary: string
  categories: number[]
  /** Pictures of the documents, by their names. */
  certificates: Map<string, string>
}

const applications = slice(() => new Map<string, Application>())

/**
 * One application for each pair: user 1001 and type 3 give `1001 3`, so a new one replaces the
 * old.
 */
const keyOf = (userId: number, type: number) => `${userId} ${type}`

const knownType = (type: number) => (forms[type] ? type : refuse('该类型暂未开放入驻'))

export const formFor = (type: number) => forms[knownType(type)]

export const depositFor = (type: number) => deposits[knownType(type)]

export function stateOf(world: World, userId: number, type: number) {
  // Whoever owns a shop counts as open even if no application of his was ever stored.
  if (type === SHOP && shopOwnedBy(world, userId)) return OPEN
  return applications(world).get(keyOf(userId, type))?.state ?? NONE
}

/** Whoever sends it again while it waits has not heard that it arrived, or has found a mistake. */
export function apply({ world, user, body }: UserCall) {
  const type = knownType(body.number('mch_type'))
  // Waiting and refused applications pass and are replaced below. An accepted one must not, as it
  // would fall back to waiting.
  const state = stateOf(world, user.id, type)
  if (state === OPEN) refuse('您的店铺已开通')
  if (state === ACCEPTED) refuse('您的申请已通过，请缴纳保证金')
  const [contact, mobile, name, phone, street] = ['realname', 'tel', 'name', 'service_tel', 'address'].map((field) => body.text(field))
  if (contact.length < 2) refuse('请输入正确的联系人名称')
  if (!isMobile(mobile)) refuse('请输入正确的手机号')
  if (!name) refuse('请输入店铺名称')
  if (!street) refuse('请输入详细地址')
  if (!phone) refuse('请输入客服电话')
  const place = { lng: body.number('longitude'), lat: body.number('latitude') }
  // A coordinate of 0 counts as not chosen.
  if (!place.lng || !place.lat) refuse('请选择地址')
  if (!levels.some(({ id }) => id === body.number('mch_common_cat_id'))) refuse('请选择商户等级')
  // `documents` is the rest of the result, the categories and certificates, which are stored as
  // they are.
  const { textOf, ...documents } = readAnswers(forms[type], body.json<unknown[]>('modular', []))
  const [province, city, district] = ['province', 'city', 'district'].map((field) => body.text(field))
  const address = onOneLine({ province, city, district, detail: street })
  const answers = { name, contact, mobile, phone, address, place, summary: textOf(SUMMARY), ...documents }
  // Stored only after the checks, so that a refused attempt leaves an earlier application as it
  // was.
  applications(world).set(keyOf(user.id, type), { userId: user.id, type, state: WAITS, ...answers })
}

/** What the payment app has to collect before the shop opens. */
export function depositBill({ world, user, query }: UserCall): string {
  const type = knownType(query.number('mch_type'))
  const state = stateOf(world, user.id, type)
  if (state === OPEN) refuse('保证金已缴纳，无需重复支付')
  const application = applications(world).get(keyOf(user.id, type))
  if (application?.state !== ACCEPTED) refuse('您的申请还没有通过审核')
  return openBill(world, {
    subject: '商户入驻保证金',
    amount: deposits[type],
    // Several bills may be opened for one application. Once one is collected the state is OPEN,
    // and the others find nothing due.
    due: () => (application.state === ACCEPTED ? deposits[type] : undefined),
    collect() {
      // This is the stored object itself, so `stateOf` sees the change without another write to
      // the map.
      application.state = OPEN
      // Only type 1 gets a shop; for type 3 the new state is all that happens.
      if (type === SHOP) openFor(world, application)
    },
  })
}

const waiting = (world: World) => [...applications(world).values()].filter(({ state }) => state === WAITS)

/**
 * Makes the handler of either act, with the state to set given beforehand. Only a waiting
 * application can be answered, so a second decision on the same one is refused. Without `mch_type`
 * it is taken as type 1.
 */
const answer = (state: ApplicationState) => (world: World, { user_id, mch_type = '1' }: Record<string, string>) => {
  const application = applications(world).get(keyOf(Number(user_id), Number(mch_type)))
  if (application?.state !== WAITS) refuse('没有待审核的申请')
  application.state = state
}

export const merchantActs = [
  act('approve-merchant', '通过', answer(ACCEPTED)),
  act('refuse-merchant', '驳回', answer(REFUSED)),
]

/**
 * `fields` comes back with the act, and its two ids form the key by which `answer` finds the
 * application.
 */
export const merchantTasks = (world: World) =>
  waiting(world).map(({ userId, type, name, contact, mobile }) => ({
    subject: name,
    detail: `${type === SHOP ? '入驻商' : '供货商'} · ${contact} ${mobile}`,
    fields: { user_id: String(userId), mch_type: String(type) },
    acts: merchantActs.map(({ name: act, title }) => ({ name: act, title })),
  }))
