/*
 * Drives the real page stack, mounted in a document, through its public functions and compares the
 * order of life cycle calls and the routes that remain. Test pages write their load, show, hide
 * and unload into one shared log. The stack is started once for the whole run, so before each test
 * a relaunch to tabA brings it back to one known page and the log is emptied. The expected logs
 * therefore hold only what the test itself caused.
 */
import { computed, createApp, defineComponent, h, nextTick, ref } from 'vue'
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest'
import * as pages from '@/platform/pages'
import { coverApp } from '@/platform/appLifecycle'
import { notice } from '@/platform/notice'
import PageStack from '@/platform/pages/PageStack.vue'

/**
 * Adds a key to the interface by declaration merging, so that offerToPages and write accept
 * 'testField' with its type checked.
 */
declare module '@/platform/pages/page' {
  interface PageOffers {
    testField: string
  }
}

const log: string[] = []
const field = ref('')
const goFirstTab = vi.fn()

/**
 * Makes a page that logs its life under its own name. The hooks are registered in setup, so a page
 * that is opened again as a new instance logs a new load. All these pages offer the same field
 * ref, so a write to whichever page lies below ends up in it.
 */
const view = (name: string) =>
  defineComponent(() => {
    pages.onLoad((options) => void log.push(`${name} load ${JSON.stringify(options)}`))
    pages.onShow(() => void log.push(`${name} show`))
    pages.onHide(() => void log.push(`${name} hide`))
    pages.onUnload(() => void log.push(`${name} unload`))
    pages.offerToPages({ testField: field })
    return () => h('p', name)
  })

/** What the page was asked to draw, which it cannot while it is missing. */
const record = ref<{ name: string } | null>(null)
/**
 * Fails in two different ways: a tap throws in an event handler, while a record of null throws
 * inside the render function. Only the second leaves nothing to draw.
 */
const fragile = defineComponent(() => {
  const tap = () => {
    throw new Error('tapped')
  }
  const name = computed(() => record.value!.name)
  return () => h('a', { onClick: tap }, name.value)
})
/**
 * Stands in for a view that cannot be drawn; its button emits 'retry', which asks for the view
 * again. Not to be confused with the page at the path 'broken', whose view never arrives.
 */
const broken = defineComponent((_, { emit }) => () => h('button', { onClick: () => emit('retry') }, '重新加载'), {
  emits: ['retry'],
})

const page = (path: string, tab = false): pages.PageEntry => ({ path, tab, view: () => view(path) })

beforeAll(async () => {
  document.body.innerHTML = '<div></div>'
  createApp(PageStack).mount(document.body.firstElementChild!)
  // The first pages are handed over directly, the further ones through a promise. 'start' comes
  // first in the list, and it is the page that the bare link '/' opens.
  await pages.startPages({
    firstPages: [page('start'), page('tabA', true), page('tabB', true)],
    furtherPages: async () => [
      page('one'),
      page('two'),
      { path: 'fragile', view: async () => fragile },
      { path: 'broken', view: () => Promise.reject(new Error('offline')) },
    ],
    broken,
    appTitle: '',
    goFirstTab,
  })
})
beforeEach(async () => {
  await pages.reLaunch('/tabA')
  // The relaunch itself logs unloads, a load and a show, so the log is emptied only after it.
  log.length = 0
})

const routes = () => pages.getPages().map((page) => page.route)

describe('page stack', () => {
  it('hides the old page before the new one loads and unloads a popped page without hiding it', async () => {
    await pages.navigateTo('/one?id=5')
    await pages.navigateBack()
    // Query values arrive as text, hence "5" in quotes. The popped page goes straight to unload,
    // so work that must happen whenever a page goes out of sight cannot rely on hide alone.
    expect(log).toEqual(['tabA hide', 'one load {"id":"5"}', 'one show', 'one unload', 'tabA show'])
  })

  it('tells why a page did not open and leaves the user where he was', async () => {
    vi.spyOn(console, 'warn').mockImplementation(() => {})
    const reasons = []
    for (const link of ['/tabB', '/nowhere', '/broken']) {
      const result = await pages.navigateTo(link)
      // Gives true for a page that opened, else the reason: a tab cannot be reached by navigateTo,
      // an unlisted path is unknown, and a view whose promise rejects has failed.
      reasons.push(result.ok || result.reason)
    }
    expect(reasons).toEqual(['tab', 'unknown', 'failed'])
    expect(notice.value).toMatchObject({ kind: 'toast', title: '页面没有打开，请检查网络后再试' })
    // An empty log proves that tabA was not even hidden: the stack touches the old page only once
    // the new view is there.
    expect(log).toEqual([])
  })

  it('opens one page for two quick taps', async () => {
    // Both calls start before the first view has arrived. The second is dropped, not queued, so
    // 'two' does not turn up later.
    await Promise.all([pages.navigateTo('/one'), pages.navigateTo('/two')])
    expect(routes()).toEqual(['tabA', 'one'])
  })

  it('opens what comes from outside after the page that is on its way, and no tap beside it', async () => {
    // With waits, a link queues behind the navigation under way, so 'two' opens above 'one'. The
    // third call is an ordinary tap made while pages are still on their way, and it is refused
    // with ok false.
    const links = [pages.navigateTo('/one'), pages.openLink('/two', { waits: true }), pages.navigateTo('/two?id=5')]
    const results = await Promise.all(links)
    expect(results.map(({ ok }) => ok)).toEqual([true, true, false])
    expect(routes()).toEqual(['tabA', 'one', 'two'])
  })

  it('tells when the pages on their way are there to be counted', async () => {
    void pages.navigateTo('/one')
    // The navigation above is not awaited, so without this wait the routes would still be just
    // tabA.
    await pages.pagesAtRest()
    expect(routes()).toEqual(['tabA', 'one'])
  })

  it('closes a page that asks for it itself, but not what is coming above it', async () => {
    await pages.navigateTo('/one')
    const page = pages.topPage()
    // Passing a page ties the step back to that page. Here 'two' is already on its way when 'one'
    // asks to close, so nothing is closed; once 'two' has been popped, the same call does close
    // 'one'.
    await Promise.all([pages.navigateTo('/two'), pages.navigateBack(1, page)])
    expect(routes()).toEqual(['tabA', 'one', 'two'])
    await pages.navigateBack()
    await pages.navigateBack(1, page)
    expect(routes()).toEqual(['tabA'])
  })

  it('lets a page look again when the one above it was left before it closed itself, but none that has opened since', async () => {
    await pages.navigateTo('/one')
    const page = pages.topPage()
    await pages.navigateBack()
    log.length = 0
    // The page has already gone, so there is nothing to pop, but the page that was beneath it gets
    // another show and can read what has changed. After 'two' has opened, the same late call does
    // nothing, as 'two' has no part in what 'one' did.
    await pages.navigateBack(1, page)
    expect(log).toEqual(['tabA show'])
    await pages.navigateTo('/two')
    log.length = 0
    await pages.navigateBack(1, page)
    expect([log, routes()]).toEqual([[], ['tabA', 'two']])
  })

  it('keeps tab pages alive and closes what lies above them', async () => {
    await pages.navigateTo('/one')
    await pages.switchTab('/tabB')
    await pages.switchTab('/tabA')
    // The first three entries belong to opening 'one'. Going to tabB unloads 'one', and tabA logs
    // no second hide since it was already hidden below it. The return to tabA logs a show without
    // a load, because its instance was kept.
    expect(log.slice(3)).toEqual(['one unload', 'tabB load {}', 'tabB show', 'tabB hide', 'tabA show'])
    await pages.reLaunch('/two')
    expect(routes()).toEqual(['two'])
    // A relaunch, unlike a change of tab, unloads the kept tabs too, and does so before the new
    // page loads.
    expect(log.slice(8)).toEqual(['tabB unload', 'tabA unload', 'two load {}', 'two show'])
    // 'two' is the only page left and no tab, so there is nothing to go back to and the stack
    // calls goFirstTab instead.
    await pages.navigateBack()
    expect(goFirstTab).toHaveBeenCalled()
  })

  it('remembers whose place a page took, and by which link the user came to a tab', async () => {
    await pages.switchTab('/tabA?from=friend')
    // tabA was already in front; its link is still updated to the one just used.
    expect(pages.topPage()!.link).toBe('/tabA?from=friend')
    await pages.navigateTo('/one?id=5')
    await pages.redirectTo('/two')
    expect(pages.topPage()!.replaced?.link).toBe('/one?id=5')
  })

  it('closes any pages, hidden tabs too, before it goes on', async () => {
    await pages.switchTab('/tabB')
    await pages.navigateTo('/one?id=5')
    await pages.navigateTo('/two')
    log.length = 0
    // The predicate picks the pages to close. They go from the top down and include tabB, which is
    // hidden in the stack, and 'two' then remembers 'one', which lay directly below it, as the
    // page it replaced.
    await pages.closePages(({ route }) => route !== 'two')
    expect(log).toEqual(['one unload', 'tabB unload', 'tabA unload'])
    expect([routes(), pages.topPage()!.replaced?.link]).toEqual([['two'], '/one?id=5'])
  })

  it('begins anew with the start page, from wherever it is opened', async () => {
    await pages.navigateTo('/one')
    await pages.redirectTo('/')
    expect(routes()).toEqual(['start'])
    await pages.redirectTo('/one')
    // The start page leaves no trace: a page that takes its place has no replaced entry, unlike
    // 'two' after 'one' above.
    expect(pages.topPage()!.replaced).toBeUndefined()
  })

  it('lets the page above write into the one below', async () => {
    await pages.navigateTo('/one')
    pages.pageBelow()?.write('testField', 'chosen')
    expect(field.value).toBe('chosen')
  })

  it('tells the visible page when another app covers it', async () => {
    await coverApp(async () => void log.push('paying'))
    // The hide has to come before the other app's work begins and the show after it has ended,
    // hence the log entry written from inside the callback.
    expect(log).toEqual(['tabA hide', 'paying', 'tabA show'])
  })

  it('replaces only a view that cannot be drawn, and draws it anew on demand', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => {})
    vi.spyOn(console, 'warn').mockImplementation(() => {})
    const frame = () => document.querySelector('[data-route="fragile"]')!
    await pages.navigateTo('/fragile')
    record.value = { name: 'here' }
    // The record was null when the page opened, so the replacement with its button is showing. Now
    // that there is a record, the retry draws the real view.
    frame().querySelector<HTMLElement>('.page-frame__scroller button')!.click()
    await nextTick()
    // This tap throws in a handler, yet the view must stay, as it can still be drawn. Setting the
    // record to null afterwards makes the next render throw, and only then does the replacement
    // return.
    frame().querySelector('a')!.click()
    await nextTick()
    expect(frame().querySelector('a')?.textContent).toBe('here')
    record.value = null
    await nextTick()
    expect(frame().querySelector('.page-frame__scroller')?.textContent).toBe('重新加载')
  })
})
