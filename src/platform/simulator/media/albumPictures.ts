/*
 * Holds the phone's album as one reactive list, newest first. It starts with the bundled drawings;
 * pictures kept in the browser's cache storage are then put before them, and addToAlbum does the
 * same with new ones while also storing them. Pictures are chosen by name and leave as copies.
 */
import { shallowReactive } from 'vue'
import { cutPicture, loadPicture } from '../../media/canvas'
import type { Crop } from '../../media/chooseImage'
import { compressImage } from '../../media/pictures'

export interface AlbumItem {
  name: string
  src: string
}

/**
 * Keys are file names in the album folder without their ending, and each needs its SVG there.
 * Their order is the album's first order.
 */
const names: Record<string, string> = {
  lake: '湖边日落',
  cat: '晒太阳的猫',
  portrait: '自拍',
  breakfast: '早餐',
  plant: '绿植',
  medicine: '药盒',
  prescription: '处方笺',
  parcel: '破损的包裹',
  giftCard: '礼品卡',
  pickUpCard: '提货卡',
  coveredCard: '没刮开的卡',
  poster: '商品海报',
  barcode: '药盒条形码',
  workCode: '作品分享码',
}

const files = import.meta.glob<string>('./album/*.svg', { query: '?url', import: 'default', eager: true })

const pictureOf = (file: string): AlbumItem => ({ name: names[file]!, src: files[`./album/${file}.svg`]! })

/** What was on the phone before the app came, and before it what the app has saved. */
export const albumPictures: AlbumItem[] = shallowReactive(Object.keys(names).map(pictureOf))

export const thingsWithCodes = ['poster', 'barcode', 'workCode'].map(pictureOf)

/**
 * Starts at 0 in each run, so kept pictures are numbered anew as they are shown.
 */
let saved = 0
const show = (picture: Blob) =>
  albumPictures.unshift({ name: `保存的图片${++saved}`, src: URL.createObjectURL(picture) })

/** Outlives the app's run; browsers have it for trusted addresses only. */
const shelf = async () => window.caches?.open('phone-album')

async function showKept() {
  // Without cache storage this is undefined, and the loop below has nothing to do.
  const kept = await shelf()
  for (const request of (await kept?.keys()) ?? []) {
    const picture = await kept!.match(request)
    if (picture) show(await picture.blob())
  }
}
/**
 * The catch lets this promise always fulfil, so a failed reading cannot block addToAlbum.
 */
const allShown = showKept().catch((error) => console.warn('The album could not be read', error))

export async function addToAlbum(picture: Blob) {
  // Kept pictures must be in the list first, or older ones would land above the new one.
  await allShown
  show(picture)
  try {
    await (await shelf())?.put(`/album/${Date.now()}`, new Response(picture))
  } catch (error) {
    console.warn('The album keeps a picture for this run only', error)
  }
}

const LONGEST = 1600

/** A local copy as a JPEG, no larger than a screen can show. */
export async function copyPicture(src: string) {
  const picture = await loadPicture(src)
  const { naturalWidth, naturalHeight } = picture
  // 4000 by 3000 gives 0.4 and so 1600 by 1200; smaller pictures stay at 1.
  const scale = Math.min(1, LONGEST / Math.max(naturalWidth, naturalHeight))
  const whole = { x: 0, y: 0, width: naturalWidth, height: naturalHeight }
  return cutPicture(picture, whole, naturalWidth * scale, naturalHeight * scale)
}

export function takeFromAlbum(chosen: string[], crop?: Crop) {
  // The result follows the album's order, not that of `chosen`; a name that is not found is left
  // out.
  const pictures = albumPictures.filter(({ name }) => chosen.includes(name))
  return Promise.all(pictures.map(({ src }) => (crop ? compressImage({ src, ...crop }) : copyPicture(src))))
}
