/*
 * Pins that surplus decimals are cut off, not rounded, and missing ones filled with zeros.
 */
import { expect, test } from 'vitest'
import { formatDecimal } from '@/utils/decimals'

// In floating point 0.3 - 0.1 * 3 is a tiny negative number, which must not show as -0.00.
test.each([
  [3.14159, 2, '3.14'],
  [2.999, 2, '2.99'],
  [5, 2, '5.00'],
  ['0.1', 3, '0.100'],
  [-1.239, 2, '-1.23'],
  [7, 0, '7'],
  [7.9, 0, '7'],
  [0.3 - 0.1 * 3, 2, '0.00'],
])('%s with %i decimals is %s', (value, n, text) => expect(formatDecimal(value, n)).toBe(text))
