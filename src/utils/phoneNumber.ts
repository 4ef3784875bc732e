/** Every mobile number that is given out today. */
export const mobilePattern = /^1[3-9]\d{9}$/

/** The older number ranges only. */
export const regExpPhone = (text: string) => /^1[34578]\d{9}$/.test(text)
