/** A finished film; `scripts/films.mjs` has drawn it. */
export interface Film {
  title: string
  url: string
  /** A frame of the film, as large as it is. */
  cover: string
  width: number
  height: number
  seconds: number
}

/**
 * One name serves both files, so blood-pressure needs blood-pressure.mp4 and blood-pressure.webp.
 * Each film is given as 8 seconds long.
 */
const film = (name: string, title: string, width: number, height: number): Film => ({
  title,
  url: `/films/${name}.mp4`,
  cover: `/films/${name}.webp`,
  width,
  height,
  seconds: 8,
})

const upright = (name: string, title: string) => film(name, title, 540, 960)
const wide = (name: string, title: string) => film(name, title, 960, 540)

/**
 * The keys are for code and the first arguments for files: medicineBox leads to medicine-box.mp4.
 */
export const films = {
  stretch: upright('stretch', '晨起伸展一分钟'),
  breathing: upright('breathing', '跟着它慢慢呼吸'),
  tea: upright('tea', '一杯菊花枸杞茶'),
  herbs: upright('herbs', '阳台上的三味草药'),
  sleep: upright('sleep', '今晚早点睡'),
  walking: upright('walking', '饭后走一走'),
  eyes: upright('eyes', '让眼睛歇一歇'),
  brocade: upright('brocade', '八段锦第一式'),
  water: wide('water', '一天八杯水'),
  bloodPressure: wide('blood-pressure', '三步量准血压'),
  plate: wide('plate', '一餐怎么搭配'),
  medicineBox: wide('medicine-box', '家庭药箱怎么理'),
}

/**
 * Taken from the keys above, so a name without a film fails the type check.
 */
export type FilmName = keyof typeof films
