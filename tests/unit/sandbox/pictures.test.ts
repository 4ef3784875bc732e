import { hang, look } from '@sandbox/pictures/gallery'
import paint from '@sandbox/pictures/painter.mjs'
import { Sketch, words } from '@sandbox/pictures/sketch'
import { expect, it, vi } from 'vitest'

const written = (text: string) => new Sketch().finish(100, 40, words(4, 30, text, { size: 20 }))

it('writes Chinese into a WebP', async () => {
  const [blank, first, second] = await Promise.all([' ', '霁禾', '药房'].map((text) => paint(written(text))))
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
