/*
 * Checks the marking of searched words in plain text and in HTML.
 */
import { expect, test } from 'vitest'
import { markedParts, markWords } from '@/utils/markedParts'

test('searched words are marked literally, in any case, and never inside tags or entities', () => {
  // The plus sign must not act as a pattern, and a marked part carries the spelling of the search:
  // A+B comes back as a+b.
  expect(markedParts('A+B与a+b', 'a+b')).toEqual([
    { text: 'a+b', isMarked: true },
    { text: '与', isMarked: false },
    { text: 'a+b', isMarked: true },
  ])
  const html = '<p title="p">胃 &amp; p</p>'
  expect(markWords(html, 'p')).toBe('<p title="p">胃 &amp; <mark>p</mark></p>')
  expect(markWords(html, 'amp')).toBe(html)
})
