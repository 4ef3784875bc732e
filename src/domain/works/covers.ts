import type { WorkRecord } from '@contract/records/work'

/** What a card in one of two columns shows. */
export type TileWork = Pick<
  WorkRecord,
  'id' | 'title' | 'cover_image' | 'cover_image_width' | 'cover_image_height' | 'have_video' | 'author_name' | 'avatar_url'
>

interface Size {
  width: number
  height: number
}

const TALLEST = 400

/** Shrinks a cover of so many pixels until it fits, in rpx; a small one stays as it is. */
function fitCover(width: number, height: number, widest: number): Size {
  const scale = width >= widest ? widest / width : 1
  if (height * scale < TALLEST) return { width: width * scale, height: height * scale }
  return { width: (width * TALLEST) / height, height: TALLEST }
}

/** On a card as wide as the page. */
export const sizeCoverBox = (width: number, height: number) => fitCover(width, height, 400)

/** On a card in one of two columns; a draft may have no cover. */
export const sizeWaterfallCover = (work: Pick<TileWork, 'cover_image_width' | 'cover_image_height'>) =>
  fitCover(Number(work.cover_image_width) || 0, Number(work.cover_image_height) || 0, 360)

/** Of the place in which a work's pictures turn, as wide as the screen; the first of them says it for all. */
export const pictureHeight = ({ width, height }: Size) => Math.min(983, height * Math.min(1, 750 / width))
