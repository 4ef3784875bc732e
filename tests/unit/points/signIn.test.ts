/*
 * Turns the sign-in calendar against a fake server and checks that the month on show changes only
 * when an answer has come, be it slow or lost.
 */
import { expect, test, vi } from 'vitest'
import { useSignIn } from '@/domain/points/useSignIn'
import { apiTable } from '@/domain/server/apiTable'
import { fakeServer } from '../fakeServer'

/**
 * Collects the callbacks given to onShow, so the test can show the page itself without a page
 * stack.
 */
const shown = vi.hoisted(() => [] as (() => void)[])
vi.mock('@/platform/pages', async (original) => ({
  ...(await original<object>()),
  onShow: (show: () => void) => shown.push(show),
}))

test('the calendar keeps the month that it knows until the other one has come', async () => {
  const { explain } = apiTable.integralmall
  const server = fakeServer()
  const answer = () =>
    server.answer(explain, ({ month }) => ({ code: 0, data: { today: '2026-03-08', days: [`${month || '2026-03'}-05`] } }))
  answer()
  const { doDay, currentDayList } = useSignIn()
  const signed = () => currentDayList.value.filter(({ is_re }) => is_re).map(({ day }) => day)
  shown[0]!()
  await vi.waitFor(() => expect(signed()).toEqual(['2026-03-05']))

  const turned = doDay('left')
  expect(signed()).toEqual(['2026-03-05'])
  await turned
  expect(signed()).toEqual(['2026-02-05'])

  server.lose(explain)
  await doDay('left')
  expect(signed()).toEqual(['2026-02-05'])
  answer()
  // The lost turn must not have moved the month: from February one step left gives January. Had
  // the failure counted, this would ask for 2025-12.
  await doDay('left')
  expect(signed()).toEqual(['2026-01-05'])
})
