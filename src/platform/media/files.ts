import { PhoneFailure } from '../failure'
import { phone } from '../simulator/phone'
import { askPermission } from '../simulator/permissions/askPermission'
import { handOver } from '../simulator/share/handOver'

async function read(path: string, facility: string): Promise<Blob> {
  const isRemote = /^https?:/.test(path)
  if (isRemote && !phone.online) throw new PhoneFailure(`${facility}:fail the network is off`)
  const reply = await fetch(path).catch(() => undefined)
  if (!reply?.ok) throw new PhoneFailure(`${facility}:fail cannot read ${path}`)
  return reply.blob()
}

/** The picture lies in the phone's album from now on, and among the computer's downloads. */
export async function saveImageToAlbum(path: string) {
  const facility = 'saveImageToPhotosAlbum'
  if ((await askPermission('photos')) !== 'granted') throw new PhoneFailure(`${facility}:fail No Permission`)
  const picture = await read(path, facility)
  const link = document.createElement('a')
  link.href = URL.createObjectURL(picture)
  link.download = `${Date.now()}.${picture.type.split('/')[1]?.replace('jpeg', 'jpg').replace('svg+xml', 'svg') || 'jpg'}`
  link.click()
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
  const { addToAlbum } = await import('../simulator/media/albumPictures')
  await addToAlbum(picture)
  handOver({ kind: 'album', picture: path })
}

/** The whole file as text. */
export async function dataUrlOf(path: string): Promise<string> {
  const file = await read(path, 'readFile')
  return new Promise((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result))
    reader.onerror = () => reject(new PhoneFailure(`readFile:fail cannot read ${path}`))
    reader.readAsDataURL(file)
  })
}

/** A path that outlives the app's run. It carries the whole file, so keep it for small ones. */
export const saveFile = dataUrlOf
