import type { AlbumItem } from './albumPictures'

const names: Record<string, string> = { lake: '湖边日落', cat: '晒太阳的猫' }

const files = import.meta.glob<string>('./album/*.mp4', { query: '?url', import: 'default', eager: true })

export const albumFilms: AlbumItem[] = Object.entries(names).map(([file, name]) => ({
  name,
  src: files[`./album/${file}.mp4`],
}))

/** A local copy, which the app may keep when the album no longer has it. */
export const copyFilm = async (src: string) => URL.createObjectURL(await (await fetch(src)).blob())

export const takeFilm = (chosen: string) =>
  Promise.all(albumFilms.filter(({ name }) => name === chosen).map(({ src }) => copyFilm(src)))
