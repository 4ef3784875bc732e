/*
 * Lets the person choose one film and adds its measures to the path. `pick` deals with permission
 * and cancelling; the film comes from a prepared answer in `phone.answers` or from the album
 * picker.
 */
import { phone } from '../simulator/phone'
import { openSurface } from '../simulator/surfaces'
import { getVideoInfo, type FilmInfo } from './films'
import { pick, type MediaSource } from './pick'

interface ChosenFilm extends FilmInfo {
  path: string
}

/** One film. Rejects as `chooseImage` does. */
export async function chooseVideo({ source = ['album', 'camera'] }: { source?: MediaSource[] } = {}): Promise<ChosenFilm> {
  // `pick` rejects an empty choice, so there is a path here.
  const [path] = await pick('chooseVideo', source, async () => {
    const given = phone.answers.film
    if (given !== undefined) return (await import('../simulator/media/albumFilms')).takeFilm(given)
    return openSurface<string[]>(() => import('../simulator/media/AlbumPicker.vue'), { count: 1, source, films: true })
  })
  return { path, ...(await getVideoInfo(path)) }
}
