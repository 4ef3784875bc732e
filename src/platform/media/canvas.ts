import { PhoneFailure } from '../failure'

interface Area {
  x: number
  y: number
  width: number
  height: number
}

export function loadPicture(src: string): Promise<HTMLImageElement> {
  return new Promise((resolve, reject) => {
    const picture = new Image()
    picture.crossOrigin = 'anonymous'
    picture.onload = () => resolve(picture)
    picture.onerror = () => reject(new PhoneFailure(`image:fail cannot read ${src}`))
    picture.src = src
  })
}

/** The largest area in the middle of a picture that has the shape asked for. */
export function middleOf(picture: HTMLImageElement, width: number, height: number): Area {
  const scale = Math.min(picture.naturalWidth / width, picture.naturalHeight / height)
  const area = { width: width * scale, height: height * scale }
  return { ...area, x: (picture.naturalWidth - area.width) / 2, y: (picture.naturalHeight - area.height) / 2 }
}

/** A JPEG of part of a picture, at a path that is good until the app ends. `quality` runs from 0 to 100. */
export async function cutPicture(
  picture: HTMLImageElement | HTMLVideoElement,
  area: Area,
  width: number,
  height: number,
  quality = 85,
) {
  const canvas = document.createElement('canvas')
  canvas.width = Math.max(1, Math.round(width))
  canvas.height = Math.max(1, Math.round(height))
  const context = canvas.getContext('2d')
  if (!context) throw new PhoneFailure('image:fail no canvas')
  context.fillStyle = '#fff'
  context.fillRect(0, 0, canvas.width, canvas.height)
  context.drawImage(picture, area.x, area.y, area.width, area.height, 0, 0, canvas.width, canvas.height)
  const file = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', quality / 100))
  if (!file) throw new PhoneFailure('image:fail cannot write the picture')
  return URL.createObjectURL(file)
}
