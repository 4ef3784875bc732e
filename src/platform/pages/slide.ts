/*
 * Plays an element's slide and counts it in `slides` until it finishes or is cancelled; either way
 * `done` follows.
 */
import { ref } from 'vue'
import { MOTION_TIME } from './stack'

/** How many pages are sliding now. */
export const slides = ref(0)

export function slide(element: Element, frames: Keyframe[], done: () => void) {
  slides.value++
  const animation = element.animate(frames, { duration: MOTION_TIME, easing: 'cubic-bezier(0.2, 0.8, 0.2, 1)' })
  animation.onfinish = animation.oncancel = () => {
    slides.value--
    done()
  }
}
