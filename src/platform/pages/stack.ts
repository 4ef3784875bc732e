import { markRaw, nextTick, ref, shallowReactive, type Component } from 'vue'
import { onAppHide, onAppShow } from '../appLifecycle'
import { goBackAboveApp } from '../simulator/backKey'
import { showToast } from '../toast'
import { mirrorHistory, type BrowserHistory } from './browserHistory'
import { parseLink, resolvePath } from './link'
import { loadLostStyles } from './lostStyles'
import type { PageEntry } from './pageEntry'
import { Page } from './page'

type OpenFailure = 'tab' | 'unknown' | 'busy' | 'failed'
export type OpenResult = { ok: true; page: Page } | { ok: false; reason: OpenFailure }

interface PagesSetup {
  /** The page that opens at launch and all the tabs. Those without a view have it among the further pages. */
  firstPages: PageEntry[]
  /** Fetches what nobody needs before the first tab. */
  furtherPages: () => Promise<PageEntry[]>
  /** Stands in for a view that cannot be drawn, and emits "retry". */
  broken: Component
  appTitle: string
  /** Where a back action on a lone page leads. */
  goFirstTab: () => void
}

export interface OpenOptions {
  /** For what no tap has started: the link opens after the one that is on its way, in place of being refused as "busy". */
  waits?: boolean
}

interface Target {
  route: string
  link: string
  options: Record<string, string>
}

/** How long a page slides, in ms. */
export const MOTION_TIME = 280

/** All living pages, oldest first. The order never changes, since moving a page would lose its scroll position. */
export const livePages = shallowReactive<Page[]>([])

/** The pages above each other, the front one last. */
const stack = shallowReactive<Page[]>([])

let setup: PagesSetup
let browser: BrowserHistory
let inForeground = true
/** The pages whose code is on its way. */
const opening = new Set<Target>()
let queue: Promise<unknown> = Promise.resolve()

function enqueue<Result>(step: () => Promise<Result>): Promise<Result> {
  const result = queue.then(step)
  queue = result.catch((error) => console.error(error))
  return result
}

export const brokenPage = () => setup.broken

export const getPages = (): readonly Page[] => stack
export const topPage = (): Page | undefined => stack.at(-1)
/** The page directly below the one in front. */
export const pageBelow = (): Page | undefined => stack.at(-2)

/** The page that the address bar named when the app started, or "". */
export const launchAddress = () => (isLaunchPage(targetOf(browser.launchLink).route) ? '' : browser.launchLink)

export async function startPages(options: PagesSetup) {
  setup = options
  const host = window.parent === window ? window : window.parent
  browser = mirrorHistory(host, { back: onBackKeyPressed, address: (link) => void openLink(link, { waits: true }) })
  onAppHide(() => {
    inForeground = false
    hide(topPage())
  })
  onAppShow(() => {
    inForeground = true
    // Some payments report a second return; the page hears of each.
    showAgain()
  })
  await reLaunch('')
}

function targetOf(link: string): Target {
  const { path, options } = parseLink(link)
  const route = resolvePath(path, topPage()?.route ?? '') || setup.firstPages[0]!.path
  return { route, options, link: `/${route}${link.slice(path.length)}` }
}

const isLaunchPage = (route: string) => route === setup.firstPages[0]!.path
const isTab = (route: string) => setup.firstPages.some(({ path, tab }) => tab && path === route)

/** What has been loaded once. To import it again would take some 40 ms of each tap. */
let furtherPages: PageEntry[] | undefined
const views = new Map<object, Component>()

async function entryOf(route: string) {
  const isThis = ({ path }: PageEntry) => path === route
  const first = setup.firstPages.find(isThis)
  return first?.view ? first : (furtherPages ??= await setup.furtherPages()).find(isThis)
}

async function viewOf(entry: Required<Pick<PageEntry, 'view'>>) {
  const view = views.get(entry) ?? markRaw(await entry.view())
  views.set(entry, view)
  return view
}

const hasView = (entry?: PageEntry): entry is PageEntry & Required<Pick<PageEntry, 'view'>> => !!entry?.view

/** Whether the app has the page that a link names in full. */
export const isPage = async (link: string) => /^\/\w/.test(link) && !!(await entryOf(targetOf(link).route))

function refuse(reason: OpenFailure, link: string): OpenResult {
  console.info(`Not opened (${reason}): ${link.split('?')[0]}`)
  return { ok: false, reason }
}

/** Whether a page's code is on its way. */
export const isLoading = ref(false)

async function create({ route, options, link }: Target): Promise<Page | OpenFailure> {
  isLoading.value = true
  try {
    const entry = await entryOf(route)
    if (!hasView(entry)) return 'unknown'
    await loadLostStyles()
    return new Page(entry, options, link, await viewOf(entry), setup.appTitle)
  } catch (error) {
    console.warn(`The code of ${route} did not load`, error)
    void showToast({ title: '页面没有打开，请检查网络后再试' })
    return 'failed'
  } finally {
    isLoading.value = false
  }
}

/** Fetches a page's code before anybody opens it. */
export async function preloadPage(path: string) {
  try {
    const entry = await entryOf(path)
    if (hasView(entry)) await viewOf(entry)
  } catch {
    // Whoever opens the page will hear of it.
  }
}

function show(page: Page | undefined) {
  if (!page || page.shown || !inForeground) return
  page.shown = true
  page.run('show')
}

/** Lets the page in front look again at what it reads whenever it shows. */
export function showAgain() {
  const page = topPage()
  if (page) page.shown = false
  show(page)
}

function hide(page: Page | undefined) {
  if (!page?.shown) return
  page.shown = false
  page.run('hide')
}

function unload(page: Page, motion: 'slide' | 'none' = 'none') {
  page.motion.value = motion
  page.run('unload')
  page.shown = false
  livePages.splice(livePages.indexOf(page), 1)
}

/** Covered pages are left out of layout and paint, but only once nothing of them can be seen. */
function coverOthers(front: Page) {
  const cover = () => {
    if (topPage() !== front) return
    for (const page of livePages) page.covered.value = page !== front
  }
  if (front.motion.value === 'slide') setTimeout(cover, MOTION_TIME)
  else cover()
}

async function bringToFront(page: Page, isNew: boolean) {
  page.covered.value = false
  if (isNew) livePages.push(page)
  await nextTick()
  coverOthers(page)
  await browser.follow(stack.length - 1, page.link)
  show(page)
}

/** Lets a page know in whose place it stands. To the launch page nobody comes back. */
function replace({ entry, link, openedAt }: Page, page: Page) {
  if (!isLaunchPage(entry.path)) page.replaced ??= { entry, link, openedAt }
}

type Place = (page: Page) => void

/** Loads the page's code first: when that fails, nothing has changed. */
function open(target: Target, motion: 'slide' | 'none', place: Place): Promise<OpenResult> {
  return enqueue(async () => {
    const page = await create(target)
    opening.delete(target)
    if (typeof page === 'string') return refuse(page, target.link)
    page.motion.value = motion
    place(page)
    await bringToFront(page, true)
    return { ok: true, page }
  })
}

/** While a page's code is on its way, a second tap opens nothing. */
async function openOnce(link: string, motion: 'slide' | 'none', place: Place, waits = false): Promise<OpenResult> {
  const target = targetOf(link)
  if (isTab(target.route)) return refuse('tab', link)
  // Its way into the app begins anew, so nothing may lie below it.
  if (isLaunchPage(target.route)) return reLaunch(link)
  if (opening.size && !waits) return refuse('busy', link)
  opening.add(target)
  return open(target, motion, place)
}

/** Opens a page on top of the current one. Resolves once it is open; a tab page or unknown path is refused. */
export const navigateTo = (link: string, { waits }: OpenOptions = {}) =>
  openOnce(
    link,
    'slide',
    (page) => {
      hide(topPage())
      stack.push(page)
    },
    waits,
  )

/** Replaces the page in front. */
export const redirectTo = (link: string) =>
  openOnce(link, 'none', (page) => {
    const old = stack.pop()
    stack.push(page)
    if (!old) return
    replace(old, page)
    unload(old)
  })

/** Closes every page, tab pages too, and opens this one. */
export async function reLaunch(link: string): Promise<OpenResult> {
  return open(targetOf(link), 'none', (page) => {
    stack.splice(0, stack.length, page)
    for (const old of [...livePages].reverse()) unload(old)
  })
}

/** Closes these pages wherever they lie, hidden tabs too, and resolves once nothing of them runs any more. */
export function closePages(isClosing: (page: Page) => boolean): Promise<void> {
  return enqueue(async () => {
    const closing = livePages.filter(isClosing)
    if (!closing.length) return
    stack.forEach((page, place) => {
      const below = stack[place - 1]
      if (below && isClosing(below)) replace(below, page)
    })
    stack.splice(0, stack.length, ...stack.filter((page) => !isClosing(page)))
    for (const page of closing.reverse()) unload(page)
    const front = topPage()
    if (front) await browser.follow(stack.length - 1, front.link)
    await nextTick()
  })
}

/** Shows a tab page and closes the pages above the tabs. */
export function switchTab(link: string): Promise<OpenResult> {
  const target = targetOf(link)
  if (!isTab(target.route)) return Promise.resolve(refuse('unknown', link))
  return enqueue(async () => {
    const alive = livePages.find((page) => page.route === target.route)
    const page = alive ?? (await create(target))
    if (typeof page === 'string') return refuse(page, link)
    page.link = target.link
    if (page === topPage()) return { ok: true, page }
    const leaving = topPage()
    if (leaving?.entry.tab) hide(leaving)
    for (const old of stack.splice(0, stack.length, page).reverse()) {
      if (!old.entry.tab) unload(old)
    }
    page.motion.value = 'none'
    await bringToFront(page, !alive)
    return { ok: true, page }
  })
}

/** For links that come from elsewhere: switches tab or opens a page, as the target needs. */
export function openLink(link: string, options?: OpenOptions) {
  return isTab(targetOf(link).route) ? switchTab(link) : navigateTo(link, options)
}

/**
 * Goes back by so many pages, at the most to the first one; a lone page leads to the first tab. A page that closes
 * itself names itself as the asker: nothing happens if another one has come above it by then. If the user has left it
 * already, a page from below it looks again, since it showed before the asker's work was done.
 */
export function navigateBack(delta = 1, asker?: Page): Promise<void> {
  return enqueue(async () => {
    const front = topPage()
    if (!asker || asker === front) await pop(delta)
    else if (!livePages.includes(asker) && front && front.id < asker.id) showAgain()
  })
}

/** Resolves once the pages on their way are there. Whoever counts pages before that would close too few or the wrong ones. */
export const pagesAtRest = () => enqueue(async () => {})

/** Below a tab and the launch page there is nothing of the app. */
const isRoot = (page?: Page) => !!page && (page.entry.tab || isLaunchPage(page.route))

async function pop(delta: number) {
  const count = Math.min(delta, stack.length - 1)
  if (count < 1) {
    if (!isRoot(topPage())) setup.goFirstTab()
    return
  }
  const closed = stack.splice(stack.length - count, count).reverse()
  const page = topPage()!
  page.covered.value = false
  closed.forEach((old, i) => unload(old, i ? 'none' : 'slide'))
  await bringToFront(page, false)
}

function onBackKeyPressed(steps: number) {
  if (goBackAboveApp() || topPage()?.takesBackKey()) return false
  if (!isRoot(topPage())) void enqueue(() => pop(steps))
  else if (opening.size) {
    // The key means the page that is on its way, not the whole app.
    void enqueue(() => pop(1))
    return false
  } else browser.leave()
  return true
}
