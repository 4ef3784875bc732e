/** A document may have been issued long ago and hold for long. */
export const anyDay = { from: new Date(1980, 0, 1), to: new Date(2099, 11, 31) }
