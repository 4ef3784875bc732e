/*
 * Checks what the sandbox hands out over HTTP: files from a folder, the table of regions and the
 * time in its headers. The file test works on a temporary folder of its own, the others on a new
 * sandbox.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { api } from '@sandbox/api'
import { createSandbox } from '@sandbox/createSandbox'
import { fileFrom } from '@sandbox/files'
import { expect, it, onTestFinished } from 'vitest'

it('serves files from its folder and nothing beside it', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'served-'))
  // Registered before anything is written, so the folder is removed even if the test fails.
  onTestFinished(() => rmSync(folder, { recursive: true }))
  writeFileSync(join(folder, 'page.js'), 'export const text = "禾"')
  const request = new Request('http://sandbox/')

  const found = await fileFrom(folder, '/page.js', request)
  expect(await found?.text()).toBe('export const text = "禾"')
  // The last path passes through the folder's own name on its way out, so looking for that name in
  // the path would not be enough to stop it.
  for (const path of ['/missing.js', '/', `/../${folder.split('/').pop()}/../../etc/hostname`]) {
    expect(await fileFrom(folder, path, request)).toBeUndefined()
  }
})

it('names every region as the app looks it up', async () => {
  const reply = await createSandbox().fetch(new Request(`http://sandbox${api.default.district}`))
  const { data: regions } = await reply.json()
  expect(Object.keys(regions).length).toBeGreaterThanOrEqual(31)
  expect(regions['浙江省'].sub['杭州市'].child['西湖区'].id).toBe(330106)
  // A municipality holds one city of its own name, with its counties too.
  expect(Object.keys(regions['重庆市'].sub)).toEqual(['重庆市'])
  expect(regions['重庆市'].sub['重庆市'].child).toMatchObject({ 渝中区: {}, 巫山县: {} })
  // A town that answers to the province is a city and its only district.
  expect(regions['湖北省'].sub['仙桃市'].child['仙桃市'].id).toBe(regions['湖北省'].sub['仙桃市'].id)
})

it('tells the time of its own clock, by which the app counts down', async () => {
  const { fetch, levers, world } = createSandbox()
  levers.moveClock(36 * 3_600_000)
  const reply = await fetch(new Request(`http://sandbox${api.default.store}`))
  // The header counts in whole seconds and the clock runs on meanwhile, hence some tolerance; it
  // is tiny beside the 36 hours moved.
  expect(Math.abs(Date.parse(reply.headers.get('date')!) - world.now())).toBeLessThan(5000)
})
