import { phone } from '../simulator/phone'
import { openSurface } from '../simulator/surfaces'
import { pick, type MediaSource } from './pick'

export interface Crop {
  width: number
  height: number
  /** Of the JPEG, from 0 to 100. */
  quality?: number
}

export interface ImageChoice {
  /** How many the person may pick. */
  count?: number
  source?: MediaSource[]
  /** The person picks a part of this size, in px. */
  crop?: Crop
}

/** Local paths. Rejects with `cancelled`, or with a text about the missing "Permission". */
export const chooseImage = ({ count = 9, source = ['album', 'camera'], crop }: ImageChoice = {}): Promise<string[]> =>
  pick('chooseImage', source, async () => {
    const given = phone.answers.pictures
    if (given) return (await import('../simulator/media/albumPictures')).takeFromAlbum(given, crop)
    return openSurface<string[]>(() => import('../simulator/media/AlbumPicker.vue'), { count, source, crop })
  })
