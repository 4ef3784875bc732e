/** Every mobile number that is given out today. */
export const mobilePattern = /^1[3-9]\d{9}$/

/** A number as people paste it, with blanks, hyphens or the country's code. */
export const typedPhone = (text: string) =>
  text
    .replace(/\D/g, '')
    .replace(/^86(?=1\d{10})/, '')
    .slice(0, 11)

/** The older number ranges only. */
export const regExpPhone = (text: string) => /^1[34578]\d{9}$/.test(text)

/** No mobile number begins like this, whatever may follow. */
export const misbegins = (text: string) => /^(0|1[0-2])/.test(text)

export const maskPhone = (number: string) => `${number.slice(0, 3)}****${number.slice(-4)}`
