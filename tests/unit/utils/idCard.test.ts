/*
 * Checks which identity numbers of 18 and of 15 characters are accepted, and what they tell of
 * birthday, age and sex. The short form has a two-digit year, read as 19xx: 29 February fails for
 * 00, as 1900 was no leap year, and passes for 04.
 */
import { checkIDCard, readIDCard } from '@contract/wire/idCard'
import { expect, test } from 'vitest'

test.each([
  ['11010519491231002X', true],
  ['11010519491231002x', true],
  ['440524188001010014', true],
  ['440524188001010015', false],
  ['33010619920230002X', false],
  ['330106920521002', true],
  ['330106990230002', false],
  ['330106000229002', false],
  ['330106040229002', true],
  ['33010692052100X', false],
  ['', false],
])('%s can be an identity number: %s', (number, valid) => {
  expect(checkIDCard(number)).toBe(valid)
})

/**
 * Months count from zero, so this is 20 May 2026: somebody born on 21 May 1992 is still 33,
 * somebody born a day earlier is 34.
 */
const today = new Date(2026, 4, 20)
test.each([
  ['330106 19920521 0029', { birthday: '1992-05-21', age: 33, sex: 'female' }],
  ['330106199205200015', { birthday: '1992-05-20', age: 34, sex: 'male' }],
  ['330106920521002', { birthday: '1992-05-21', age: 33, sex: 'female' }],
  ['3301061992', undefined],
])('%s tells of its holder', (number, holder) => {
  expect(readIDCard(number, today)).toEqual(holder)
})
