import type { LiftEntry } from '@contract/records/decoratedBlocks'
import { nextTick, onBeforeUnmount, onMounted, ref, watch } from 'vue'
import type { PageHost } from '@/domain/decoratedPages/pageHost'
import type { PlacedBlock } from '@/domain/decoratedPages/receivedPage'
import { onPageScroll, usePage } from '@/platform/pages'
import { bringToTop } from './bringToTop'

/** In px: a section counts once it reaches so far below the bar, over so much height. */
const [BELOW_BAR, BAND] = [20, 130]
/** After a jump, until the sections count again. */
const REST = 500

/** Leads through the sections of a page, and follows whoever scrolls through them. */
export function useLift(host: PageHost, bar: PlacedBlock, entries: () => LiftEntry[]) {
  const page = usePage()
  const current = ref(0)
  const jump = host.isindex ? { duration: 200, beyond: 0 } : { duration: 150, beyond: 1 }
  let observer: IntersectionObserver | undefined
  let isJumping = false
  let hasArrived = false
  let timer: ReturnType<typeof setTimeout> | undefined

  const sectionOf = ({ position_type_id }: LiftEntry) => host.sections.get(String(position_type_id))

  /** Where sections begin: below the page's header and this bar. */
  function upperEdge() {
    const section = host.sections.get(String(bar.type_id))
    return section ? (parseFloat(getComputedStyle(section).top) || 0) + section.offsetHeight : 0
  }

  function mark(seen: IntersectionObserverEntry[]) {
    // Where a jump ends, the tapped name counts, although a short section may let the next one in.
    if (hasArrived) return void (hasArrived = false)
    const first = seen.find(({ isIntersecting }) => isIntersecting)
    const index = entries().findIndex((entry) => first && sectionOf(entry) === first.target)
    if (index >= 0) current.value = index
  }

  /** Sections that are still to come are taken in as they are drawn. */
  function observe() {
    const root = page.scroller
    if (!root?.clientHeight || isJumping) return
    const top = Math.round(upperEdge()) + BELOW_BAR
    observer ??= new IntersectionObserver(mark, { root, rootMargin: `-${top}px 0px -${root.clientHeight - top - BAND}px` })
    for (const entry of entries()) {
      const section = sectionOf(entry)
      if (section) observer.observe(section)
    }
  }

  function rest() {
    isJumping = true
    clearTimeout(timer)
    observer?.disconnect()
    observer = undefined
  }

  function goOn() {
    isJumping = false
    hasArrived = true
    observe()
  }

  async function selectBar(index: number) {
    current.value = index
    host.isDrawnWhole = true
    await nextTick()
    const section = sectionOf(entries()[index]!)
    if (!section) return
    rest()
    await bringToTop(page, section, { ...jump, upperEdge })
    timer = setTimeout(goOn, REST)
  }

  onMounted(observe)
  watch(() => [...host.sections.values()], observe, { flush: 'post' })
  onPageScroll((top) => {
    if (top <= 0) current.value = 0
  })
  onBeforeUnmount(rest)

  return { current, selectBar }
}
