import { onBeforeUnmount, ref, watch } from 'vue'

const TIME = 500

/** The figure on its way to a new value, without decimals. Jumps for who wants less motion. */
export function tweened(value: () => number) {
  const shown = ref(value())
  let frame = 0

  watch(value, (to) => {
    cancelAnimationFrame(frame)
    const from = shown.value
    const began = performance.now()
    const time = matchMedia('(prefers-reduced-motion: reduce)').matches ? 0 : TIME
    const step = (now: number) => {
      const part = time ? Math.min(1, Math.max(0, now - began) / time) : 1
      shown.value = Math.round(from + (to - from) * part)
      if (part < 1) frame = requestAnimationFrame(step)
    }
    step(began)
  })
  onBeforeUnmount(() => cancelAnimationFrame(frame))
  return shown
}
