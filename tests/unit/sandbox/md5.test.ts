/*
 * Holds `md5` against Node's own digest at lengths where padding spills into another block.
 */
import { createHash } from 'node:crypto'
import { md5 } from '@contract/wire/md5'
import { expect, it } from 'vitest'

it('digests texts of every length around a block like any other MD5', () => {
  // 55 bytes are the most that fit one 64-byte block with padding and length; 56 need a second.
  for (const text of ['', '霁禾健康', ...[54, 55, 56, 63, 64, 65, 130].map((length) => 'a'.repeat(length))]) {
    expect(md5(text)).toBe(createHash('md5').update(text).digest('hex'))
  }
})
