import { onBeforeUnmount } from 'vue'
import { onHide } from '@/platform/pages'
import { leaveStage, takeStage } from './heardFilm'

/** Lets films within an article's text keep to the rules of all films. Both answers are listeners that capture. */
export function watchHtmlFilms() {
  let film: HTMLVideoElement | undefined
  const stage = { pause: () => film?.pause() }

  function begin({ target }: Event) {
    if (film !== target) stage.pause()
    film = target as HTMLVideoElement
    takeStage(stage)
  }
  function rest({ target }: Event) {
    if (target === film) leaveStage(stage)
  }
  onHide(stage.pause)
  onBeforeUnmount(stage.pause)
  return { begin, rest }
}
