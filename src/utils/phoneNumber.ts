/** Every mobile number that is given out today. */
export const mobilePattern = /^1[3-9]\d{9}$/

/** Leaves out what people paste along with a number: blanks, hyphens, the country's code. Full-width digits count. */
export const bareNumber = (text: string) => text.normalize('NFKC').replace(/\D/g, '').replace(/^86(?=1\d{10})/, '')

/** For fields that take a mobile number. */
export const typedPhone = (text: string) => bareNumber(text).slice(0, 11)

/** The older number ranges only. */
export const regExpPhone = (text: string) => /^1[34578]\d{9}$/.test(text)

/** No mobile number begins like this, whatever may follow. */
export const misbegins = (text: string) => /^(0|1[0-2])/.test(text)

export const maskPhone = (number: string) => `${number.slice(0, 3)}****${number.slice(-4)}`
