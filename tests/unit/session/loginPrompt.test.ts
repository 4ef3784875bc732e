/*
 * Mounts the login prompt in a bare host on a simulated page and compares the events it emits, in
 * order. show() plays the page coming to the front, which makes the prompt look at the stored
 * token again. tap() and the back key stand for the user.
 */
import { createApp, h, nextTick } from 'vue'
import { beforeEach, expect, test } from 'vitest'
import LoginPrompt from '@/components/session/LoginPrompt.vue'
import { Page, PAGE } from '@/platform/pages/page'
import { clearStorage, setStorage } from '@/platform/storage'
import { fakeServer } from '../fakeServer'

const heard: string[] = []

/** A page that shows the prompt and writes down what it hears. */
function showHost() {
  const page = new Page({ path: 'pages/balance/balance' }, {}, '/pages/balance/balance', {}, '')
  const note = (name: string) => (event: object) => void heard.push(`${name} ${JSON.stringify(event)}`)
  const host = { render: () => h(LoginPrompt, { onStopPageLoading: note('stop'), onPopupUp: note('up') }) }
  document.body.innerHTML = '<div></div>'
  // The prompt gets its page by injection under PAGE, so the page must be provided before
  // mounting.
  createApp(host).provide(PAGE, page).mount(document.body.firstElementChild!)
  const show = () => {
    page.shown = true
    page.run('show')
    return nextTick()
  }
  // The caller has to await show(), as the DOM is up to date only after the next tick.
  return { page, show }
}

const tap = (text: string) => {
  const button = [...document.querySelectorAll('button')].find((known) => known.textContent?.trim() === text)
  button!.click()
  return nextTick()
}

beforeEach(() => {
  heard.length = 0
  clearStorage()
  fakeServer()
})

test('a visitor is asked to log in, and the back key leaves the login before the page', async () => {
  const { page, show } = showHost()
  await show()
  expect(document.body.textContent).toContain('您还未登录账号')
  await tap('登录')
  // The first press is used up by closing the login. After a tick nothing is left to close, so the
  // second press is not taken and would leave the page.
  expect(page.takesBackKey()).toBe(true)
  await nextTick()
  expect(page.takesBackKey()).toBe(false)

  setStorage('ACCESS_TOKEN', 'T1')
  await show()
  expect(heard).toEqual(['stop {"is_stop":true}', 'up {"is_open":true}', 'up {"is_open":false}', 'stop {"is_stop":false}'])
})

test('a user is let through at once', async () => {
  setStorage('ACCESS_TOKEN', 'T1')
  await showHost().show()
  expect(heard).toEqual(['stop {"is_stop":false}'])
  expect(document.body.textContent).not.toContain('您还未登录账号')
})
