/*
 * Checks how the record of a doctor's question becomes the bubbles shown and the line that tells
 * when it closes. Each entry carries its items as JSON text, which `readQuestion` has to unpack.
 */
import { expect, test } from 'vitest'
import { closingLine, readQuestion } from '@/domain/doctorQuestions/questionRecord'

const MINUTE = 60_000
const entry = (type: 'd' | 'p', items: object[]) => ({ type, created_time_ms: 1000, content: JSON.stringify(items) })
const question = (interaction: number | string, status = 's') =>
  readQuestion({
    content: [
      entry('p', [{ type: 'text', text: '咳嗽两天' }]),
      entry('d', [{ type: 'audio' }, { type: 'text', text: '有痰吗？' }, { type: 'image', file: '/a.png' }]),
    ],
    problem: { interaction, status },
    jh_content: [],
    doctor: '',
  })!

test.each([
  [-5, 0, '24时或20次对话后问题会关闭'],
  [70, '3', '22时或17次对话后问题会关闭'],
  [23.5 * 60, 21, '30分或-1次对话后问题会关闭'],
  [24 * 60, 0, '0分或20次对话后问题会关闭'],
])('%i minutes after a question and %s turns it tells when it closes', (minutes, turns, line) => {
  // After 70 minutes 22 hours and 50 minutes of 24 hours are left, told as 22 hours; three turns
  // leave 17 of 20. Under an hour the line counts minutes.
  expect(closingLine(question(turns), 1000 + minutes * MINUTE)).toBe(line)
})

test('the question itself and unknown items show nothing, everything else has a bubble of its own', () => {
  expect(question(0).said).toMatchObject([{ text: '有痰吗？' }, { picture: '/a.png' }])
  expect(closingLine(question(0, 'p'), 0)).toBe('问题已关闭')
})
