/*
 * Keeps the inquiries of each user and plays the doctor in them without timers. An answer is
 * stored at once, but its parts carry times that lie ahead, and readers hide what is not due yet.
 * Starting and speaking both pass through `take`, which spreads the answer over time, stores a
 * prescription, revokes an old one and may end the inquiry. The user's list and the map by key
 * hold the same objects, so a change made through one is seen through the other.
 */
import type { InquiryCard } from '../../contract/records/inquiry'
import type { Patient } from '../../contract/records/patient'
import { orderBook } from '../orders/book'
import { callOff } from '../orders/life'
import { awaitsPayment } from '../orders/order'
import { findPatient } from '../patients/patients'
import { refuse } from '../serve'
import { slice, userSlice, type World } from '../world'
import { doctorOf, samples, type Doctor, type SampleInquiry } from './data'
import { replyTo, type DoctorTurn } from './doctor'

const HOUR = 3_600_000
/** After that an inquiry ends by itself. */
const OPEN_TIME = 24 * HOUR
/** How long a doctor needs for an answer, and for each further part of it, in ms. */
const THINKING = 1500
const WRITING = 700

interface Said {
  by: 'doctor' | 'user'
  /** What a doctor is still writing lies ahead. */
  at: number
  text?: string
  card?: InquiryCard
}

interface Wish {
  patient: Patient
  type: number
  department: string
}

export interface Inquiry extends Wish {
  id: number
  /** Opens its web page. */
  key: string
  userId: number
  doctor: Doctor
  startedAt: number
  endedAt?: number
  said: Said[]
  /** When the user last looked. */
  readAt: number
  prescribed?: DoctorTurn['prescribed'] & { at: number }
  /** The latest order of what was prescribed. */
  orderId?: number
}

/**
 * Finds an inquiry by its key alone, for the web page, which sends no user id. `begin` fills it.
 */
const pages = slice(() => new Map<string, Inquiry>())

/** The newest first. */
export const inquiriesOf = userSlice((world, userId) => (samples[userId] ?? []).map((sample) => past(world, userId, sample)))

export const findInquiry = (world: World, userId: number, id: number) =>
  inquiriesOf(world, userId).find((inquiry) => inquiry.id === id) ?? refuse('问诊记录不存在')

export const inquiryAt = (world: World, key: string) => pages(world).get(key)

/**
 * The end is worked out on reading: without `endedAt` it comes 24 hours after the start. An
 * `endedAt` that lies ahead leaves the inquiry open until then.
 */
export const isEnded = (world: World, { startedAt, endedAt = startedAt + OPEN_TIME }: Inquiry) => endedAt <= world.now()

export const heardOf = (world: World, { said }: Inquiry) => said.filter(({ at }) => at <= world.now())

/**
 * The cards that `revoke` removes; the summary card and the doctor's words stay.
 */
const HANDED_OVER = ['stampPass', 'recommandMedicine']

/** Nobody buys any more what was handed over, nor pays for it. */
function revoke(world: World, inquiry: Inquiry, at: number) {
  const order = inquiry.orderId ? orderBook(world).get(inquiry.orderId) : undefined
  // A paid order is not called off, though the inquiry lets go of it below like any other.
  if (order && awaitsPayment(order)) callOff(world, order)
  inquiry.said = inquiry.said.filter(({ card }) => !card || !HANDED_OVER.includes(card.childType))
  inquiry.said.push({ by: 'doctor', at, text: '之前的处方已作废，那些药请不要再用。' })
  // With both cleared, the inquiry can take a new prescription and a new order.
  inquiry.prescribed = inquiry.orderId = undefined
}

function take(world: World, inquiry: Inquiry, { says, prescribed, ends, revokes }: DoctorTurn, at: number) {
  // Must come before the new parts are added, or `revoke` would remove the new cards and clear the
  // new prescription. A first prescription also asks to revoke, but finds nothing to take back.
  if (revokes && inquiry.prescribed) revoke(world, inquiry, at + THINKING)
  says.forEach((one, i) => {
    const content = typeof one === 'string' ? { text: one } : { card: one }
    // Three parts arrive 1500, 2200 and 2900 ms after `at`.
    inquiry.said.push({ by: 'doctor', at: at + THINKING + i * WRITING, ...content })
  })
  if (prescribed) inquiry.prescribed = { ...prescribed, at }
  // One writing time after the last part, so 3600 ms for three parts, and the end cuts no part
  // short.
  if (ends) end(inquiry, at + THINKING + says.length * WRITING)
}

/**
 * Samples pass their own id and time; the defaults are worked out only when these are left out, so
 * samples use up no new id.
 */
function begin(world: World, userId: number, wish: Wish, id = world.nextId(), at = world.now()): Inquiry {
  const doctor = doctorOf(wish.department)
  const inquiry: Inquiry = { ...wish, id, userId, doctor, key: crypto.randomUUID(), startedAt: at, readAt: at, said: [] }
  // The greeting counts as the first part, so the reply to the complaint starts 700 ms after it.
  take(world, inquiry, { says: [`您好，我是${doctor.name}。`, ...replyTo(world, wish.patient, []).says] }, at)
  pages(world).set(inquiry.key, inquiry)
  return inquiry
}

export function say(world: World, inquiry: Inquiry, text: string, at = world.now()) {
  // Added before the texts are gathered, because `replyTo` takes the last one as the latest.
  inquiry.said.push({ by: 'user', at, text })
  const told = inquiry.said.flatMap((said) => (said.by === 'user' && said.text) || [])
  take(world, inquiry, replyTo(world, inquiry.patient, told), at)
}

/** What the doctor is still writing arrives at once: it may be a warning. */
export function end(inquiry: Inquiry, at: number) {
  inquiry.endedAt = at
  // The old closing card goes first, so ending twice leaves one. With an end at 4000, a part due
  // at 5000 moves to 4000 and one from 3000 stays.
  inquiry.said = inquiry.said.filter(({ card }) => card?.childType !== 'hint').map((said) => ({ ...said, at: Math.min(said.at, at) }))
  inquiry.said.push({ by: 'doctor', at, card: { childType: 'hint', data: { text: '本次问诊已结束' } } })
}

function past(world: World, userId: number, sample: SampleInquiry): Inquiry {
  const { id, type, department, symptom, hoursAgo, isOpen } = sample
  const at = world.begun - hoursAgo * HOUR
  // A copy, so the sample's symptom does not overwrite the one in the patient's record.
  const patient = { ...findPatient(world, userId, sample.patient), symptom }
  const inquiry = begin(world, userId, { patient, type, department }, id, at)
  if (!isOpen) {
    // One minute after the start, and the end follows after 15 minutes.
    say(world, inquiry, '没有', at + HOUR / 60)
    end(inquiry, at + HOUR / 4)
  }
  // Later than the answers above, so a sample starts with nothing unread.
  inquiry.readAt = at + HOUR
  return inquiry
}

/** Whoever asks twice for the same person, such as by two taps, goes on with the inquiry that is open. */
export function openInquiry(world: World, userId: number, wish: Wish): Inquiry {
  const all = inquiriesOf(world, userId)
  // A changed complaint or department makes it a different inquiry, even for the same patient.
  const isSame = ({ patient, type, department }: Inquiry) =>
    patient.id === wish.patient.id && patient.symptom === wish.patient.symptom && type === wish.type && department === wish.department
  const open = all.find((inquiry) => isSame(inquiry) && !isEnded(world, inquiry))
  if (open) return open
  const inquiry = begin(world, userId, wish)
  // Put in front to keep the newest first, in the very array that the user's state holds.
  all.unshift(inquiry)
  return inquiry
}

export const unreadIn = (world: World, inquiry: Inquiry) =>
  heardOf(world, inquiry).filter(({ by, at }) => by === 'doctor' && at > inquiry.readAt).length
