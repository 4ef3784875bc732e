import { readIDCard } from '@contract/wire/idCard'

/** Years of life up to which a form asks for more than a name and a number. */
const WEIGHED = 14
const GUARDED = 6

export const CARD_LENGTH = 18

/** Keeps what may stand in a field for an identity number, so that one with gaps can be pasted. */
export const cardCharacters = (text: string) => text.normalize('NFKC').replace(/[^a-z\d]/gi, '')

/** Undefined for a number that cannot be read. */
export const ageOf = (cardNo: string) => readIDCard(cardNo)?.age

export const needsWeight = (age: number | undefined) => age !== undefined && age <= WEIGHED
export const needsGuardian = (age: number | undefined) => age !== undefined && age <= GUARDED

export const sexText = (sex: number | string) => (Number(sex) === 1 ? '女' : '男')

/** Harmless for a number that is masked already. */
export const maskCardNo = (cardNo: string | null) =>
  !cardNo || cardNo.includes('*') ? (cardNo ?? '') : `${cardNo.slice(0, 4)}${'*'.repeat(11)}${cardNo.slice(14, 18)}`
