import { openSurface } from '../simulator/surfaces'

/** Pictures over the whole screen, to swipe and enlarge. Resolves when they are closed. */
export const previewImage = (pictures: string[], index = 0) =>
  openSurface<void>(() => import('../simulator/media/PicturePreview.vue'), { pictures, index })
