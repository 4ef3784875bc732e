/*
 * Gives an order its prescription and serves the hospital's page on it. A prescription begins as a
 * random key and a moment still to come; no timer runs, and whether it is written is asked of
 * `isPrescribed` with the present time. Both routes find the order by that key alone. The first
 * returns the details, and the second brings the moment forward, so that a later read can find the
 * picture.
 */
import type { Hono } from 'hono'
import { dayOf } from '../days'
import { attrText } from '../offers/records'
import { prescriptionSheet } from '../pictures/prescription'
import type { World } from '../world'
import { orderBook } from './book'
import { awaitsPayment, isPrescribed, type Order, type OrderLine, type Prescription } from './order'

/** In ms: the doctor writes by himself when the buyer does not wait for him. */
const WRITING_TIME = 60_000

const DOCTOR = '陈明远'

export const askForPrescription = (world: World): Prescription => ({
  key: crypto.randomUUID(),
  writtenAt: world.now() + WRITING_TIME,
})

/** The hospital's page, which the app shows in its web container. */
export const prescriptionLink = ({ key }: Prescription) => `/site/#/prescription?key=${key}`

/** A medicine as a prescription names it. */
export const prescribedLine = ({ goods, variant, num }: Pick<OrderLine, 'goods' | 'variant' | 'num'>) => ({
  name: `${goods.brand} ${goods.family.name}`,
  size: `${attrText(variant)} ×${num}`,
  use: goods.family.drug!.use.join('，'),
})

/**
 * Goods without drug data drop out here as well, so `prescribedLine` can rely on `drug!` for the
 * lines that `medicinesOf` hands it.
 */
const prescribedIn = ({ lines }: Order) => lines.filter(({ goods }) => goods.family.drug?.mark === 'rx')
const medicinesOf = (order: Order) => prescribedIn(order).map(prescribedLine)
/** What the medicines treat. */
const diagnosisOf = (order: Order) => [...new Set(prescribedIn(order).map(({ goods }) => goods.family.words[0]))].join('、')

export const patientText = ({ patient }: Pick<Order, 'patient'>) =>
  patient ? `${patient.name}　${Number(patient.sex) === 0 ? '男' : '女'}　${patient.age}岁` : ''

/** The written prescription's picture; empty as long as there is none. */
export function prescriptionPicture(order: Order, now: number): string {
  const { prescription } = order
  if (!prescription || !isPrescribed(order, now)) return ''
  return prescriptionSheet({
    no: order.no,
    date: dayOf(prescription.writtenAt),
    patient: patientText(order),
    diagnosis: prescription.diagnosis ?? diagnosisOf(order),
    medicines: medicinesOf(order),
    doctor: DOCTOR,
  })
}

export function prescriptionDesk(app: Hono, world: World) {
  // Orders without a prescription yield undefined here, which equals no key from the path.
  const found = (key: string) => [...orderBook(world).values()].find(({ prescription }) => prescription?.key === key)
  app.get('/prescriptions/:key', (c) => {
    const order = found(c.req.param('key'))
    if (!order) return c.json({ error: '处方不存在' }, 404)
    return c.json({
      patient: patientText(order),
      symptom: order.patient?.symptom ?? '',
      medicines: medicinesOf(order),
      doctor: DOCTOR,
      picture: prescriptionPicture(order, world.now()),
      awaitsPayment: awaitsPayment(order),
    })
  })
  app.post('/prescriptions/:key/write', (c) => {
    const order = found(c.req.param('key'))
    if (!order?.prescription) return c.json({ error: '处方不存在' }, 404)
    // An earlier time stays: one written at 10:00 and asked for again at 10:05 keeps 10:00, and
    // with it the date on the sheet. One due at 10:01 and asked for at 10:00:20 becomes 10:00:20.
    order.prescription.writtenAt = Math.min(order.prescription.writtenAt, world.now())
    return c.json({ ok: true })
  })
}
