const timeZone = 'Asia/Shanghai'
const twoDigits = '2-digit'
const date = { year: 'numeric', month: twoDigits, day: twoDigits, timeZone } as const

// Made once: a formatter takes longer to make than to use a thousand times.
const days = new Intl.DateTimeFormat('sv', date)
const moments = new Intl.DateTimeFormat('sv', { ...date, hour: twoDigits, minute: twoDigits, second: twoDigits })

/** A day in the shop's own time, such as 2026-03-08. */
export const dayOf = (time: number) => days.format(time)

/** The same with the time, such as 2026-03-08 09:30:00. */
export const momentOf = (time: number) => moments.format(time)

/** The last moment of the day in which a time lies. */
export const endOfDay = (time: number) => Date.parse(`${dayOf(time)}T23:59:59.999+08:00`)
