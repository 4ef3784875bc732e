/*
 * Draws small pictures and checks the bytes or the drawing that comes out. Text becomes an SVG
 * sketch first, which the painter turns into WebP, unless the font lacks a character and the SVG
 * is served as it is.
 */
import { drawingAt, hang, look } from '@sandbox/pictures/gallery'
import { noteCard, noteSize } from '@sandbox/pictures/noteCard'
import paint from '@sandbox/pictures/painter.mjs'
import { Sketch, words } from '@sandbox/pictures/sketch'
import { expect, it, vi } from 'vitest'

const written = (text: string) => new Sketch().finish(100, 40, words(4, 30, text, { size: 20 }))

it('writes Chinese into a WebP', async () => {
  const [blank, first, second] = await Promise.all([' ', '霁禾', '药房'].map((text) => paint(written(text))))
  // A WebP file carries this mark in bytes 8 to 11, after the RIFF tag and the length.
  expect(first.subarray(8, 12).toString()).toBe('WEBP')
  // A font without them would draw the same box for all.
  expect(first).not.toEqual(second)
  expect(first.length).toBeGreaterThan(blank.length)
})

it('leaves a picture as it is drawn when its font lacks a sign', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  const picture = await look(hang('test', 'rare', () => written('氯䓬酸钾')))
  expect(picture?.headers.get('content-type')).toBe('image/svg+xml')
  expect(await picture?.text()).toContain('氯䓬酸钾')
  expect(warn).toHaveBeenCalledWith(expect.stringContaining('䓬'))
})

it('writes long notes in smaller letters, none over another or beyond the card', () => {
  const note = drawingAt(noteCard('用法用量', Array(3).fill('饭后服用'.repeat(12)), 'teal'))!
  const rows = [...note.matchAll(/<text x="118" y="([\d.]+)"/g)].map(([, y]) => Number(y))
  // Removing duplicates and sorting must change nothing, so the rows strictly descend the card:
  // 40, 60, 60 would fail because the set drops one 60.
  expect(rows).toEqual([...new Set(rows)].sort((one, other) => one - other))
  expect(rows.at(-1)).toBeLessThan(noteSize.height - 32)
})
