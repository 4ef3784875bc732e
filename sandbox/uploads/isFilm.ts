const PICTURES_AND_SOUND = /^(heic|heix|mif1|msf1|avif|avis|M4A )/

/** MP4, MOV or WebM, also by the first bytes, since anything can be given a name and with it a type. */
export async function isFilm(file: File): Promise<boolean> {
  if (!file.type.startsWith('video/')) return false
  const start = Buffer.from(await file.slice(0, 12).arrayBuffer()).toString('latin1')
  return start.startsWith('\x1aE\xdf\xa3') || (start.startsWith('ftyp', 4) && !PICTURES_AND_SOUND.test(start.slice(8)))
}
