import { shallowReactive } from 'vue'

type Key = number | string

interface Point {
  x: number
  y: number
}

interface SwipeRule {
  /** How far to the left opens a line, in px. */
  distance?: number
  /** Steep moves count too; otherwise they are left to scrolling. */
  anyAngle?: boolean
}

const STEEP = 80

/** Whether a move leaves its line open; undefined when the finger rather scrolls. */
export function swipeOpenRule(start: Point, now: Point, { distance = 40, anyAngle = false }: SwipeRule = {}) {
  const threshold = start.x - distance
  const angle = (Math.atan((now.y - start.y) / (now.x - threshold)) * 180) / Math.PI
  if (!anyAngle && Math.abs(angle) > STEEP) return undefined
  return now.x <= threshold
}

function pointOf(event: TouchEvent | MouseEvent): Point | undefined {
  if ('changedTouches' in event) {
    const [touch] = event.changedTouches
    return touch && { x: touch.screenX, y: touch.screenY }
  }
  return event.buttons ? { x: event.screenX, y: event.screenY } : undefined
}

export type Swipe = ReturnType<typeof createSwipe>

/** The lines of a list that are swiped open. `staysOpen`: touching one line does not close the others. */
export function createSwipe({ staysOpen = false, ...rule }: SwipeRule & { staysOpen?: boolean } = {}) {
  const opened = shallowReactive(new Set<Key>())
  let start: Point | undefined
  return {
    isOpen: (key: Key) => opened.has(key),
    close: () => opened.clear(),
    touchstart(event: TouchEvent | MouseEvent) {
      start = pointOf(event)
      if (!staysOpen) opened.clear()
    },
    /** A line may have an angle of its own. */
    touchmove(event: TouchEvent | MouseEvent, key: Key, anyAngle = rule.anyAngle) {
      const now = pointOf(event)
      const opens = start && now && swipeOpenRule(start, now, { ...rule, anyAngle })
      if (opens) opened.add(key)
      else if (opens === false) opened.delete(key)
    },
  }
}
