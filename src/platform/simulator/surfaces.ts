import { markRaw, ref, shallowReactive, type Component } from 'vue'

/** Something the phone itself puts over the app: a system dialog, another app, a payment. */
interface Surface {
  id: number
  view: Component
  props: Record<string, unknown>
  answer: (value: unknown) => void
}

export const surfaces = shallowReactive<Surface[]>([])

/** How many are on their way. */
export const coming = ref(0)

let lastId = 0

/**
 * Shows a view above the app and waits for its event `answer`.
 * The view gets `props` and closes as soon as it has answered.
 */
export async function openSurface<Answer>(
  load: () => Promise<{ default: Component }>,
  props: Record<string, unknown> = {},
): Promise<Answer> {
  coming.value++
  const view = markRaw((await load().finally(() => coming.value--)).default)
  return new Promise<Answer>((resolve) => {
    const surface: Surface = {
      id: ++lastId,
      view,
      props,
      answer: (value) => {
        surfaces.splice(surfaces.indexOf(surface), 1)
        resolve(value as Answer)
      },
    }
    surfaces.push(surface)
  })
}
