/** How far the phone's clock is behind the server's, in ms. */
let behind = 0

/** `date` is the header of an answer; servers elsewhere may keep it to themselves. */
export function followServerClock(date: string | undefined) {
  const now = Date.parse(date ?? '')
  if (now) behind = now - Date.now()
}

/** In ms since 1970, whatever the phone's clock shows. */
export const serverNow = () => Date.now() + behind

/** When the phone's clock will show a moment of the server's, both in ms. */
export const phoneTime = (moment: number) => moment - behind
