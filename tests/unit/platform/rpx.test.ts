/*
 * Checks that 7.5rpx becomes 1vw, with fractions and signs, while px values and an rpx inside a
 * url() stay untouched.
 */
import { expect, test } from 'vitest'
import { rpxToCss } from '@/platform/rpx'

test.each([
  ['75rpx auto -7.5rpx', '10vw auto -1vw'],
  ['calc(100% - .75rpx)', 'calc(100% - 0.1vw)'],
  ['url(icon-10rpx.png) 0 0 / 10px', 'url(icon-10rpx.png) 0 0 / 10px'],
])('%s becomes %s', (style, css) => expect(rpxToCss(style)).toBe(css))
