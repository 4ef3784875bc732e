import { computed, onBeforeUnmount, shallowReactive, watch } from 'vue'
import { usePage, type Page } from '@/platform/pages'

/** What wants to lie above each page, in the order in which it came. */
const queues = new WeakMap<Page, symbol[]>()

/** Pop-ups that come by themselves take turns. Answers whether it is this one's; an urgent one makes the others wait. */
export function usePopupTurn(wantsToShow: () => boolean, { isUrgent = false } = {}) {
  const page = usePage()
  const queue = queues.get(page) ?? shallowReactive<symbol[]>([])
  queues.set(page, queue)
  const own = Symbol()

  function leave() {
    if (queue.includes(own)) queue.splice(queue.indexOf(own), 1)
  }
  const join = () => void (isUrgent ? queue.unshift(own) : queue.push(own))
  watch(wantsToShow, (wants) => (wants ? join() : leave()), { immediate: true })
  onBeforeUnmount(leave)
  return computed(() => queue[0] === own)
}
