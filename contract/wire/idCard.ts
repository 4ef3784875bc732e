/**
 * Checks and reads the numbers of resident identity cards. Both exported functions use one parser,
 * which brings the 15-digit and the 18-character form to the same 17 digits, so that the birth
 * date stands at the same places in either. The check also tests calendar and checksum, while
 * reading a holder tests the shape alone and ignores spaces.
 */
const WEIGHTS = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2]
const CHECK_CHARACTERS = '10X98765432'

interface Parts {
  /** Without the check character; numbers of the first generation have none and two digits for the year. */
  digits: string
  check?: string
  year: number
  month: number
  day: number
}

function readParts(text: string): Parts | undefined {
  const number = text.toUpperCase()
  if (!/^(\d{15}|\d{17}[\dX])$/.test(number)) return undefined
  // The short form has a two-digit year: 850521 becomes 19850521, and its last digit moves to
  // place 16, where the sex is read.
  const digits = number.length === 15 ? `${number.slice(0, 6)}19${number.slice(6)}` : number.slice(0, 17)
  const [year, month, day] = [digits.slice(6, 10), digits.slice(10, 12), digits.slice(12, 14)].map(Number)
  return { digits, check: number[17], year, month, day }
}

/** Whether a text can be the number of a resident identity card. */
export function checkIDCard(text: string) {
  const parts = readParts(text)
  if (!parts || !existsInCalendar(parts)) return false
  // The weighted sum modulo 11 picks the check character: remainder 0 gives 1, remainder 2 gives
  // X.
  const sum = WEIGHTS.reduce((total, weight, place) => total + weight * Number(parts.digits[place]), 0)
  return parts.check === undefined || parts.check === CHECK_CHARACTERS[sum % 11]
}

function existsInCalendar({ year, month, day }: Parts) {
  // Date rolls impossible days over, such as 30 February into March, so only a real date comes
  // back unchanged.
  const date = new Date(0)
  date.setUTCFullYear(year, month - 1, day)
  return date.getUTCFullYear() === year && date.getUTCMonth() === month - 1 && date.getUTCDate() === day
}

interface IdCardHolder {
  /** Such as 1992-05-21. */
  birthday: string
  age: number
  sex: 'male' | 'female'
}

/** What a number tells of its holder. */
export function readIDCard(text: string, today = new Date()): IdCardHolder | undefined {
  const parts = readParts(text.replace(/\s/g, ''))
  if (!parts) return undefined
  const { digits, year, month, day } = parts
  const [thisMonth, thisDay] = [today.getMonth() + 1, today.getDate()]
  const birthdayToCome = thisMonth < month || (thisMonth === month && thisDay < day)
  return {
    birthday: [digits.slice(6, 10), digits.slice(10, 12), digits.slice(12, 14)].join('-'),
    age: today.getFullYear() - year - (birthdayToCome ? 1 : 0),
    sex: Number(digits[16]) % 2 ? 'male' : 'female',
  }
}
