import { cutPicture, loadPicture, middleOf } from './canvas'

interface Compression {
  src: string
  width: number
  height: number
  /** From 0 to 100. */
  quality?: number
}

/** A JPEG of exactly this size; what does not fit its shape is cut off around. */
export async function compressImage({ src, width, height, quality }: Compression): Promise<string> {
  const picture = await loadPicture(src)
  return cutPicture(picture, middleOf(picture, width, height), width, height, quality)
}

/** A JPEG of the whole picture, none of whose sides is longer. */
export async function shrinkImage({ src, longest, quality }: Pick<Compression, 'src' | 'quality'> & { longest: number }) {
  const picture = await loadPicture(src)
  const { naturalWidth: width, naturalHeight: height } = picture
  const scale = Math.min(1, longest / Math.max(width, height))
  return cutPicture(picture, { x: 0, y: 0, width, height }, width * scale, height * scale, quality)
}

/** The size of a picture in px. */
export async function getImageInfo(src: string): Promise<{ width: number; height: number }> {
  const { naturalWidth: width, naturalHeight: height } = await loadPicture(src)
  return { width, height }
}
