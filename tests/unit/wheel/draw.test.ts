/*
 * Plays draws against a fake server and looks at which draw id outlives the login. A refused draw
 * is forgotten, but one with a lost answer may have counted, so its id must be kept for the next
 * try.
 */
import { expect, test } from 'vitest'
import { apiTable } from '@/domain/server/apiTable'
import type { Activity } from '@/domain/wheel/activity'
import { createDraw } from '@/domain/wheel/draw'
import { createWindows } from '@/domain/wheel/windows'
import { setStorage } from '@/platform/storage'
import { loginStore } from '@/store/login'
import { openDraw } from '@/store/openDraws'
import { fakeServer } from '../fakeServer'

test('an ended login leaves no draw behind but one whose answer got lost before', async () => {
  const { lucky_draw } = apiTable.lottery
  const server = fakeServer()
  const { draw } = createDraw({ id: 1, lotteryData: {} } as Activity, createWindows(), async () => {})
  const logIn = () => {
    setStorage('ACCESS_TOKEN', 'T')
    loginStore.SET_USER(7)
  }
  logIn()
  server.answer(lucky_draw, { code: -1 })
  await draw()
  logIn()
  expect(openDraw(1)).toBeUndefined()

  // The second draw repeats the lost one. Its refusal with -1 must not erase the id first sent
  // with the lost request, sent()[1].
  server.lose(lucky_draw)
  await draw()
  server.answer(lucky_draw, { code: -1 })
  await draw()
  logIn()
  expect(openDraw(1)).toBe(server.sent(lucky_draw)[1]!.draw_id)
})
