/** A day in the shop's own time, such as 2026-03-08. */
export const dayOf = (time: number) => new Date(time).toLocaleDateString('sv', { timeZone: 'Asia/Shanghai' })
