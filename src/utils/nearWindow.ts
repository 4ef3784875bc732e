/** Told with the element's height in px, as it is while near. */
type Listener = (isNear: boolean, height: number) => void

const listeners = new WeakMap<Element, Listener>()
const observers = new WeakMap<Element, IntersectionObserver>()

/** A screen's height ahead and behind is near. */
const MARGIN = '100% 0px'

/** Looking for a scroller settles all styles, which a growing list cannot afford for each of its parts. */
const scrollers = new WeakMap<Element, Element>()

function scrollerAround(element: Element): Element {
  const place = element.parentElement
  const known = place && scrollers.get(place)
  if (known) return known
  for (let parent = element.parentElement; parent; parent = parent.parentElement) {
    if (/auto|scroll/.test(getComputedStyle(parent).overflowY)) {
      scrollers.set(place!, parent)
      return parent
    }
  }
  return document.documentElement
}

function observerIn(scroller: Element) {
  const known = observers.get(scroller)
  if (known) return known
  const observer = new IntersectionObserver(
    (entries) => {
      for (const { target, isIntersecting, boundingClientRect } of entries) {
        // Without a height the whole page or tab is hidden, and will come back as it was.
        if (boundingClientRect.height) listeners.get(target)?.(isIntersecting, boundingClientRect.height)
      }
    },
    { root: scroller, rootMargin: MARGIN },
  )
  observers.set(scroller, observer)
  return observer
}

/** Tells when the element comes near what its scroller shows, and when it has left; the answer ends it. */
export function watchNearness(element: Element, listener: Listener) {
  const observer = observerIn(scrollerAround(element))
  listeners.set(element, listener)
  observer.observe(element)
  return () => {
    observer.unobserve(element)
    listeners.delete(element)
  }
}
