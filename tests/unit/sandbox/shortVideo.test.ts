/*
 * Covers the stream of recommended works and the login address handed to live rooms. Works are
 * read as a visitor; the login address is asked for as a user, starting from a link that the live
 * list itself gives.
 */
import { api } from '@sandbox/api'
import { expect, test } from 'vitest'
import { shopper } from './shopper'

const { recommendWorks, live_list } = api.douYin

test('nobody swipes to the end of what is recommended, and the first round has films and sets of all sizes', async () => {
  const visitor = shopper(0)
  const pages = await Promise.all([1, 2, 3, 4].map((current) => visitor.get(recommendWorks, { current, pageSize: 10 })))
  const works = pages.flatMap(({ data }) => data.data)
  // Four pages of ten without a single repeat.
  expect(new Set(works.map(({ id }) => id)).size).toBe(40)
  expect(pages[0]!.data.last_page).toBeGreaterThan(40)
  const sizes = new Set(works.filter(({ have_video }) => !have_video).map(({ material }) => material.length))
  // Collects the sizes that are missing, so a failure names them.
  expect([1, 2, 5, 9, 12].filter((size) => !sizes.has(size))).toEqual([])

  // The work named by `first_id` is left out of the answer.
  const { data } = await visitor.get(recommendWorks, { first_id: works[0]!.id })
  expect(data.data.map(({ id }) => id)).not.toContain(works[0]!.id)
})

test("a user's login goes to the companion site only", async () => {
  const user = shopper(1001)
  const [room] = (await user.get(live_list)).data.data
  const askFor = (redirect_uri: string) => user.post(api.default.get_login_url, { redirect_uri })
  const { data } = await askFor(room!.button_link)
  expect(data.login_url).toContain(room!.button_link)
  // The last one differs from the good link only in its path, so the right host is not enough.
  const others = ['https://elsewhere.example/site/', 'javascript:alert(1)', room!.button_link.replace('/site/', '/uploads/')]
  for (const address of others) expect((await askFor(address)).code).toBe(1)
})
