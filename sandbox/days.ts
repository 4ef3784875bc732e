/** A day in the shop's own time, such as 2026-03-08. */
export const dayOf = (time: number) => new Date(time).toLocaleDateString('sv', { timeZone: 'Asia/Shanghai' })

/** The same with the time, such as 2026-03-08 09:30:00. */
export const momentOf = (time: number) => new Date(time).toLocaleString('sv', { timeZone: 'Asia/Shanghai' })
