/*
 * Checks which page somebody is led to when the pages of the user before him are closed. It works
 * with the real page stack, mounted once and filled with empty views, so the tests move through it
 * by ordinary navigation. Before each test the user is set and the stack is brought back to the
 * home page.
 */
import { createApp, defineComponent } from 'vue'
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { closeFormerPages } from '@/domain/session/formerPages'
import * as pages from '@/platform/pages'
import PageStack from '@/platform/pages/PageStack.vue'
import { loginStore } from '@/store/login'

const HOME = '/pages/index/index'
const LOGIN = '/pages/login/login'
const view = async () => defineComponent(() => () => null)

beforeAll(async () => {
  document.body.innerHTML = '<div></div>'
  createApp(PageStack).mount(document.body.firstElementChild!)
  await pages.startPages({
    firstPages: [{ path: 'start', view }, { path: 'pages/index/index', tab: true, ownOptions: ['distribution_flag'], view }],
    // The further pages are handed over through a promise, separately from the first ones.
    furtherPages: async () => ['one', 'two', 'pages/login/login'].map((path) => ({ path, view })),
    broken: {},
    appTitle: '',
    goFirstTab() {},
  })
})
beforeEach(async () => {
  loginStore.SET_USER(1002)
  await pages.reLaunch(HOME)
})

/**
 * If closing the pages yields no link, the link that the top page has replaced is taken, so
 * undefined means that neither exists.
 */
const leadsTo = async () => (await closeFormerPages(1001)) ?? pages.topPage()!.replaced?.link

test('somebody else begins at the page that gave way to his login, not at the one below it', async () => {
  await pages.navigateTo('/one')
  loginStore.SET_USER(0)
  await pages.navigateTo('/two?id=5')
  // The login takes the place of '/two?id=5' while '/one' stays below; the link comes back with
  // its query.
  await pages.redirectTo(LOGIN)
  expect(await leadsTo()).toBe('/two?id=5')
})

test('he begins at the page for which the login has been left, even if it was still on its way', async () => {
  await pages.navigateTo(LOGIN)
  // Deliberately not awaited: the page is still on its way when the former ones are closed, and
  // yet it must be found.
  void pages.navigateTo('/one')
  expect(await leadsTo()).toBe('/one')
  expect(loginStore.userId).toBe(1002)
})

// The home page was opened with the promoter's flag and token, and neither may be passed on, so no
// link at all is expected.
test('he does not follow the promoter’s link that has brought the one before', async () => {
  await pages.switchTab(`${HOME}?distribution_flag=1&distribution_token=P7`)
  await pages.navigateTo(LOGIN)
  expect(await leadsTo()).toBeUndefined()
})
