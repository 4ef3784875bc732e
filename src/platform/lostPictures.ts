import { onNetworkChange } from './network'

const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 144 72" preserveAspectRatio="xMidYMid slice"><path fill="#eef2f0" d="M0 0h144v72H0z"/><g transform="translate(60 24)" fill="none" stroke="#d3dad7" stroke-width="1.5" stroke-linecap="round" stroke-linejoin="round"><path d="M5.8 4.5h12.4A1.8 1.8 0 0 1 20 6.3v11.4a1.8 1.8 0 0 1-1.8 1.8H5.8A1.8 1.8 0 0 1 4 17.7V6.3a1.8 1.8 0 0 1 1.8-1.8zM4.4 17l4.8-5 3.8 4 2.4-2.4 4.2 4M13.9 9a1.3 1.3 0 1 0 2.6 0 1.3 1.3 0 1 0-2.6 0z"/></g></svg>`

/** Stands where there is no picture. */
export const noPicture = `data:image/svg+xml,${encodeURIComponent(drawing)}`

/** After so many failures a picture is not asked for again because others arrive. */
const ENOUGH = 3

/** In place of the browser's sign, pictures that got lost show the app's own, and come back with the network. */
export function watchPictures(root: Document) {
  const losses = new WeakMap<HTMLImageElement, { src: string; times: number }>()
  let isAnyLost = false

  function bringBack(most = Infinity) {
    if (!isAnyLost) return
    isAnyLost = false
    for (const picture of root.images) {
      const loss = losses.get(picture)
      if (loss && loss.times < most && picture.src === noPicture) picture.src = loss.src
    }
  }

  root.addEventListener(
    'error',
    ({ target: picture }) => {
      if (!(picture instanceof HTMLImageElement)) return
      const src = picture.getAttribute('src')
      if (src) {
        const before = losses.get(picture)
        losses.set(picture, { src, times: before?.src === src ? before.times + 1 : 1 })
        isAnyLost = true
      }
      picture.src = noPicture
    },
    true,
  )
  root.addEventListener(
    'load',
    (event) => {
      if (!(event.target instanceof HTMLImageElement)) return
      // Nobody should take the measure of the sign for the picture's own.
      if (event.target.src === noPicture) event.stopImmediatePropagation()
      else bringBack(ENOUGH)
    },
    true,
  )
  onNetworkChange(({ isConnected }) => isConnected && bringBack())
}
