import { cutPicture, loadPicture } from '../../media/canvas'
import { compressImage } from '../../media/pictures'

export interface AlbumItem {
  name: string
  src: string
}

const names: Record<string, string> = {
  lake: '湖边日落',
  cat: '晒太阳的猫',
  portrait: '自拍',
  breakfast: '早餐',
  plant: '绿植',
  medicine: '药盒',
  prescription: '处方笺',
  parcel: '破损的包裹',
}

const files = import.meta.glob<string>('./album/*.svg', { query: '?url', import: 'default', eager: true })

/** What was on the phone before the app came. */
export const albumPictures: AlbumItem[] = Object.entries(names).map(([file, name]) => ({
  name,
  src: files[`./album/${file}.svg`],
}))

const LONGEST = 1600

/** A local copy as a JPEG, no larger than a screen can show. */
export async function copyPicture(src: string) {
  const picture = await loadPicture(src)
  const { naturalWidth, naturalHeight } = picture
  const scale = Math.min(1, LONGEST / Math.max(naturalWidth, naturalHeight))
  const whole = { x: 0, y: 0, width: naturalWidth, height: naturalHeight }
  return cutPicture(picture, whole, naturalWidth * scale, naturalHeight * scale)
}

export function takeFromAlbum(chosen: string[], crop?: { width: number; height: number }) {
  const pictures = albumPictures.filter(({ name }) => chosen.includes(name))
  return Promise.all(pictures.map(({ src }) => (crop ? compressImage({ src, ...crop }) : copyPicture(src))))
}
