import { coverApp } from '../appLifecycle'
import { PhoneFailure } from '../failure'
import { askPermission } from '../simulator/permissions/askPermission'
import { phone } from '../simulator/phone'
import { openSurface } from '../simulator/surfaces'

export interface ImageChoice {
  /** How many the person may pick. */
  count?: number
  source?: ('album' | 'camera')[]
  /** The person picks a part of this size, in px. */
  crop?: { width: number; height: number }
}

/** Local paths. Rejects with `cancelled`, or with a text about the missing "Permission". */
export async function chooseImage({ count = 9, source = ['album', 'camera'], crop }: ImageChoice = {}): Promise<string[]> {
  if ((await askPermission('photos')) !== 'granted') throw new PhoneFailure('chooseImage:fail No Permission')
  const chosen = await coverApp(async () => {
    const given = phone.answers.pictures
    if (given) return (await import('../simulator/media/albumPictures')).takeFromAlbum(given, crop)
    return openSurface<string[]>(() => import('../simulator/media/AlbumPicker.vue'), { count, source, crop })
  })
  if (!chosen.length) throw new PhoneFailure('chooseImage:fail cancel')
  return chosen
}
