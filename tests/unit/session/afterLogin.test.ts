/*
 * Checks where a user goes once his login has succeeded, with and without the questions about
 * interests for a new user. The page functions are replaced by steps that write their name and
 * target into a list, so each test compares a whole route in its order. A made-up page stack and
 * the link waiting in the login store decide the route, and both are set before the login is
 * finished.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { goOnAfterInterests, goOnAfterLogin } from '@/domain/session/afterLogin'
import { setStorage } from '@/platform/storage'
import { loginStore } from '@/store/login'

interface OpenPage {
  route: string
  link: string
  replaced?: { link: string }
  write: () => void
  on: (event: 'show', step: () => void) => void
}

/**
 * Shared between the mock and the tests: the pages from bottom to top, the steps taken, and the
 * last step registered for a page's next showing.
 */
const phone = vi.hoisted(() => ({ stack: [] as OpenPage[], way: [] as string[], atNextShow: () => {} }))

vi.mock('@/platform/pages', () => {
  const step = (name: string) => async (to: string | number) => {
    phone.way.push(`${name} ${to}`)
    // The replaced page leaves the stack, but no new one is put there; the other steps leave the
    // stack as it is.
    if (name === 'redirectTo') phone.stack.pop()
    return { ok: true }
  }
  const names = ['navigateBack', 'navigateTo', 'reLaunch', 'redirectTo', 'switchTab']
  return {
    getPages: () => phone.stack,
    topPage: () => phone.stack.at(-1),
    pagesAtRest: async () => {},
    showAgain: () => phone.way.push('shown again'),
    ...Object.fromEntries(names.map((name) => [name, step(name)])),
  }
})

const user = { id: 1, nickname: '', avatar_url: '', binding: '', access_token: 'T', is_new: 0 }
const asked = { is_switch_hobby: 1, is_hobby: 2, is_choice_hobby: 2 }
const START = '/pages/startPage/index'
const LOGIN = '/pages/login/login'
const BINDING = '/pages/login/binding/binding'
const GOODS = '/pages/goods/goods?id=5'
const SALE = '/promotion/miaosha/details/details?id=7'
const HOME = '/pages/index/index'
const AD = { url: '/pages/coupon/coupon', openType: 'redirect' }

/** "a < b" is a page a that took the place of b. */
function open(links: string[]) {
  phone.way = []
  phone.stack = links.map((text) => {
    // '/pages/login/login < /promotion/miaosha/details/details?id=7' gives a login page whose
    // replaced link is the sale. Without ' < ' replaced stays undefined.
    const [link = '', replaced] = text.split(' < ')
    const write = () => phone.way.push('refreshData')
    return { link, replaced: replaced ? { link: replaced } : undefined, route: link.slice(1).split('?')[0]!, write, on: (_, step) => (phone.atNextShow = step) }
  })
}

// The store is shared by all tests, so a link left waiting in one would change the route of the
// next.
beforeEach(() => loginStore.SET_OPEN_URL_INFO({}))

// The login and its binding page are closed together, hence 'navigateBack 2'. If the login had
// replaced a page, that page is opened again in its place, after the binding has been closed. The
// waiting link serves where neither a page below nor a replaced one is given, and the start page
// does not count as one below.
test.each([
  ['the page below', [GOODS, LOGIN], {}, ['refreshData', 'navigateBack 1']],
  ['the page below the binding', [GOODS, LOGIN, BINDING], {}, ['refreshData', 'navigateBack 2']],
  ['the page that the login replaced', [GOODS, `${LOGIN} < ${SALE}`], {}, [`redirectTo ${SALE}`]],
  ['that page, from the binding', [`${LOGIN} < ${SALE}`, BINDING], {}, ['navigateBack 1', `redirectTo ${SALE}`]],
  ['the home tab, from a lone login', [LOGIN], {}, [`switchTab ${HOME}`]],
  ['the advertisement', [LOGIN], AD, [`redirectTo ${AD.url}`]],
  ['the advertisement, above the start page', [START, LOGIN], AD, [`redirectTo ${AD.url}`]],
  ['the home tab, when the advertisement opens no page', [LOGIN], { url: '/pages/specialTopic/specialTopic' }, [`switchTab ${HOME}`]],
  ['where he has gone meanwhile', [GOODS, LOGIN, GOODS], {}, ['refreshData', 'shown again']],
])('a login leads to %s', async (_, links, waiting, way) => {
  open(links)
  loginStore.SET_OPEN_URL_INFO(waiting)
  await goOnAfterLogin(user)
  expect(phone.way).toEqual(way)
})

test('a link waits for one login only', async () => {
  loginStore.SET_OPEN_URL_INFO(AD)
  open([LOGIN])
  await goOnAfterLogin(user)
  // Opening the stack anew also empties the recorded way, so the comparison sees the second login
  // alone; the link was used up by the first.
  open([LOGIN])
  await goOnAfterLogin(user)
  expect(phone.way).toEqual([`switchTab ${HOME}`])
})

// The advertisement waits in all three cases but is opened only for the lone login. The home page
// is put at the bottom first, so that the target opens above it.
test.each([
  [[GOODS, LOGIN], GOODS],
  [[GOODS, `${LOGIN} < ${SALE}`], SALE],
  [[LOGIN], AD.url],
])('somebody new at %j tells his interests and then gets %s', async (links, link) => {
  open(links)
  loginStore.SET_OPEN_URL_INFO(AD)
  await goOnAfterLogin({ ...user, ...asked })
  await goOnAfterInterests()
  expect(phone.way).toEqual(['reLaunch /pages/interest/interest', `reLaunch ${HOME}`, `navigateTo ${link}`])
})

test('a login that ended below another page closes once somebody steps back to it', async () => {
  setStorage('ACCESS_TOKEN', user.access_token)
  open([GOODS, LOGIN, SALE])
  await goOnAfterLogin(user)
  // The new stack does not clear atNextShow, so the step registered while the sale was in front
  // can still be run. It then closes the login as it would have been closed at once.
  open([GOODS, LOGIN])
  phone.atNextShow()
  await vi.waitFor(() => expect(phone.way).toEqual(['refreshData', 'navigateBack 1']))
})
