import { hasInjectionContext, inject, reactive, ref, type Component, type InjectionKey, type Ref } from 'vue'
import type { PageOptions } from './link'
import type { PageEntry } from './pageEntry'

/** What pages offer to each other, by name. The app adds its own names by module augmentation. */
export interface PageOffers {}

type Method = (...values: never[]) => unknown
type Offered<Value> = [Value] extends [Method] ? Value : Ref<Value | undefined>
export type Offers = { [Name in keyof PageOffers]?: Offered<PageOffers[Name]> }

export interface PageHooks {
  show: () => void
  hide: () => void
  unload: () => void
  pullDownRefresh: () => void
  reachBottom: () => void
  pageScroll: (top: number) => void
  /** Answers true when the page has dealt with the back key itself. */
  backKey: () => boolean | void
  titleButton: (index: number) => void
}

type HookName = keyof PageHooks

interface BarColors {
  frontColor?: '#000000' | '#ffffff'
  backgroundColor?: string
}

/** What is still known of a page that has closed. */
export type FormerPage = Pick<Page, 'entry' | 'link' | 'openedAt'>

let lastId = 0

/** One failing hook must not keep the others, or the stack, from going on. */
function attempt(hook: PageHooks[HookName], values: unknown[] = []) {
  try {
    return (hook as (...values: unknown[]) => unknown)(...values)
  } catch (error) {
    console.error(error)
  }
}

/** One open page: what the stack, the frame around it and other pages know of it. */
export class Page {
  readonly id = ++lastId
  /** In ms since the app started, like `performance.now()`. */
  readonly openedAt = performance.now()
  readonly bar: { title: string; textStyle: 'black' | 'white'; background: string }
  readonly pull: { enabled: boolean; refreshing: boolean }
  /** Covered pages keep state and scroll position but are neither laid out nor painted. */
  readonly covered = ref(false)
  readonly motion = ref<'slide' | 'none'>('none')
  /** Stands above the keyboard as a whole, where others move up to the field at most. */
  readonly shrinks: Ref<boolean>
  scroller: HTMLElement | null = null
  shown = false
  /** The page whose place this one took. To keep the page itself would keep all those before it, too. */
  replaced?: FormerPage

  private readonly hooks = new Map<HookName, Set<PageHooks[HookName]>>()
  private readonly offers: Offers = {}

  constructor(
    readonly entry: PageEntry,
    readonly options: PageOptions,
    /** The link that opened the page or last led to this tab, with a leading "/". */
    public link: string,
    readonly view: Component,
    appTitle: string,
  ) {
    this.bar = reactive({
      title: entry.title ?? appTitle,
      textStyle: entry.window?.navigationBarTextStyle ?? 'black',
      background: entry.window?.navigationBarBackgroundColor ?? '#ffffff',
    })
    this.pull = reactive({ enabled: !!entry.pullDown && entry.window?.refreshSupport !== false, refreshing: false })
    this.shrinks = ref(entry.window?.softinputMode === 'adjustResize')
  }

  get route() {
    return this.entry.path
  }

  setTitle(title: string) {
    this.bar.title = title
  }

  setBarColor({ frontColor, backgroundColor }: BarColors) {
    if (frontColor) this.bar.textStyle = frontColor === '#ffffff' ? 'white' : 'black'
    if (backgroundColor) this.bar.background = backgroundColor
  }

  setPullDownRefresh(enabled: boolean) {
    this.pull.enabled = enabled
  }

  get scrollTop() {
    return this.scroller?.scrollTop ?? 0
  }

  /** Resolves when the page has arrived there. */
  scrollTo(top: number, duration = 300): Promise<void> {
    const scroller = this.scroller
    if (!scroller) return Promise.resolve()
    const from = scroller.scrollTop
    const distance = Math.max(0, Math.min(top, scroller.scrollHeight - scroller.clientHeight)) - from
    if (duration <= 0 || !distance) {
      scroller.scrollTop = from + distance
      return Promise.resolve()
    }
    const start = performance.now()
    return new Promise((resolve) => {
      const step = (now: number) => {
        const part = Math.min(1, (now - start) / duration)
        scroller.scrollTop = from + distance * (1 - (1 - part) ** 3)
        if (part < 1) requestAnimationFrame(step)
        else resolve()
      }
      requestAnimationFrame(step)
    })
  }

  on<Name extends HookName>(name: Name, hook: PageHooks[Name]) {
    const hooks = this.hooks.get(name) ?? new Set()
    this.hooks.set(name, hooks.add(hook))
    return () => void hooks.delete(hook)
  }

  has(name: HookName) {
    return !!this.hooks.get(name)?.size
  }

  run<Name extends HookName>(name: Name, ...values: Parameters<PageHooks[Name]>) {
    for (const hook of this.hooksOf(name)) attempt(hook, values)
  }

  /** Asks the newest hook first, which belongs to what lies on top. Answers whether one of them took the key. */
  takesBackKey() {
    return this.hooksOf('backKey')
      .reverse()
      .some((hook) => attempt(hook) === true)
  }

  private hooksOf(name: HookName) {
    return [...(this.hooks.get(name) ?? [])]
  }

  offer(offers: Offers) {
    Object.assign(this.offers, offers)
  }

  offersField(name: keyof PageOffers) {
    return name in this.offers
  }

  /** Skipped when the page offers no such field, since any page may lie below. */
  write<Name extends keyof PageOffers>(name: Name, value: PageOffers[Name]) {
    const field = this.offers[name] as Ref<PageOffers[Name]> | undefined
    if (field) field.value = value
    else this.missing(name)
  }

  call<Name extends keyof PageOffers>(
    name: Name,
    ...values: PageOffers[Name] extends (...values: infer Values) => unknown ? Values : never
  ) {
    const method = this.offers[name] as ((...values: unknown[]) => unknown) | undefined
    if (method) method(...values)
    else this.missing(name)
  }

  private missing(name: PropertyKey) {
    if (import.meta.env.DEV) console.warn(`${this.route} offers no ${String(name)}`)
  }
}

export const PAGE: InjectionKey<Page> = Symbol('page')

/** Undefined where plain code runs without a page around it. */
export const pageAround = () => (hasInjectionContext() ? inject(PAGE, undefined) : undefined)

/** The page that a component belongs to. */
export function usePage(): Page {
  const page = pageAround()
  if (!page) throw new Error('Only a page and the components in it have a page')
  return page
}
