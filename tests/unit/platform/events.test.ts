/*
 * Checks that emitEvent hands each listener a payload of its own, so that one listener's changes
 * reach neither the sender nor the others.
 */
import { expect, test } from 'vitest'
import { reactive } from 'vue'
import { emitEvent, onEvent, onceEvent } from '@/platform/events'

test('every listener gets its own copy, until it leaves', () => {
  const sent = reactive({ tags: ['a'] })
  const heard: { tags: string[] }[] = []
  const hear = (payload: { tags: string[] }) => {
    payload.tags.push('changed')
    heard.push(payload)
  }
  const off = onEvent('news', hear)
  onceEvent('news', (payload: { tags: string[] }) => hear(payload))
  emitEvent('news', sent)
  expect(heard).toEqual([{ tags: ['a', 'changed'] }, { tags: ['a', 'changed'] }])
  expect(sent.tags).toEqual(['a'])
  // The lasting listener hears this one too, the once listener does not, which makes 3. After off
  // the last call reaches nobody.
  emitEvent('news', sent)
  off()
  emitEvent('news', sent)
  expect(heard).toHaveLength(3)
})
