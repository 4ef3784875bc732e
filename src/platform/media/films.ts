import { PhoneFailure } from '../failure'
import { cutPicture } from './canvas'

export interface FilmInfo {
  width: number
  height: number
  /** In seconds. */
  duration: number
  /** In bytes. */
  size: number
}

/** Resolves once the first frame can be drawn. */
function loadFilm(src: string): Promise<HTMLVideoElement> {
  return new Promise((resolve, reject) => {
    const film = document.createElement('video')
    film.muted = true
    film.preload = 'auto'
    film.crossOrigin = 'anonymous'
    film.onloadeddata = () => resolve(film)
    film.onerror = () => reject(new PhoneFailure(`video:fail cannot read ${src}`))
    film.src = src
  })
}

/** The browser keeps only so many films open. */
function closeFilm(film: HTMLVideoElement) {
  film.onerror = null
  film.removeAttribute('src')
  film.load()
}

export async function getVideoInfo(path: string): Promise<FilmInfo> {
  const film = await loadFilm(path)
  const { videoWidth: width, videoHeight: height, duration } = film
  closeFilm(film)
  const { size } = await (await fetch(path)).blob()
  return { width, height, duration, size }
}

/** A JPEG of how a film begins, at a path that is good until the app ends. */
export async function firstFrame(path: string): Promise<string> {
  const film = await loadFilm(path)
  try {
    const { videoWidth: width, videoHeight: height } = film
    return await cutPicture(film, { x: 0, y: 0, width, height }, width, height)
  } finally {
    closeFilm(film)
  }
}
