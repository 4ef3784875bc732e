import type { MchMonthFigures } from '../../contract/records/merchantFunds'
import { dayOf } from '../days'
import { yuan } from '../money'
import type { Shop } from '../shops/data'
import { visitorsOf } from '../shops/visits'
import type { World } from '../world'
import { soldDuring, turnoverOf } from './sold'

const MONTH = 'yyyy-mm'.length
const monthOf = (time: number) => dayOf(time).slice(0, MONTH)

/** Months have no time zone; their first days are reckoned in UTC only. */
const firstDay = (month: string, monthsLater = 0) => {
  const [year, number] = month.split('-').map(Number)
  return Date.UTC(year, number - 1 + monthsLater)
}

const monthBefore = (month: string) => new Date(firstDay(month, -1)).toISOString().slice(0, MONTH)

const dayOfMonth = (time: number) => Number(dayOf(time).slice(-2))

/** Days of the month that have begun by now, from the shop's opening on. */
function daysIn(month: string, openedAt: number, now: number) {
  const last = month === monthOf(now) ? dayOfMonth(now) : (firstDay(month, 1) - firstDay(month)) / 86_400_000
  return month === monthOf(openedAt) ? last - dayOfMonth(openedAt) + 1 : last
}

/** A shop's month in the shop's own time, such as 2026-03; without one the present month. */
export function monthFigures(world: World, { id, openedAt }: Shop, wanted: string): MchMonthFigures {
  const now = world.now()
  const month = /^\d{4}-(0[1-9]|1[0-2])$/.test(wanted) ? wanted : monthOf(now)
  const orders = soldDuring(world, id, month)
  const [sum, before] = [turnoverOf(orders), turnoverOf(soldDuring(world, id, monthBefore(month)))]
  return {
    mch_time: monthOf(openedAt),
    month_count: yuan(sum),
    up_rate: before ? (((sum - before) / before) * 100).toFixed(2) : '-',
    order_count: orders.length,
    daily_avg: yuan(Math.round(sum / daysIn(month, openedAt, now))),
    visit_count: visitorsOf(world, id, month),
  }
}
