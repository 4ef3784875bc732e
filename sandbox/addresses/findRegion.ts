import { provinces } from '../regions'

export interface RegionNames {
  province: string
  city: string
  /** Empty when none is named. */
  district: string
}

interface FoundRegion extends RegionNames {
  /** Where its names stand in the text. */
  start: number
  end: number
}

const PROVINCE_END = /(?:特别行政区|(?:壮族|回族|维吾尔)?自治区|省|市)$/
const CITY_END = /(?:市|地区|盟)$/
const DISTRICT_END = /(?:新区|区|县|市)$/
const BETWEEN = /^[\s,，/-]*/

const regions: RegionNames[] = provinces.flatMap(({ name: province, list }) =>
  list.flatMap(({ name: city, list: districts }) =>
    [...districts.map(({ name }) => name), ''].map((district) => ({ province, city, district })),
  ),
)

/** Reads the names one after another. People leave some out and shorten others. */
function readAt(text: string, start: number, { province, city, district }: RegionNames) {
  let end = start
  let weight = 0
  let isSure = false
  const read = (name: string, ending: RegExp) => {
    const place = end + (weight ? BETWEEN.exec(text.slice(end))![0].length : 0)
    const short = name.replace(ending, '')
    const said = [name, short].find((form) => form.length > 1 && text.startsWith(form, place))
    if (!said) return false
    // One short name alone may be any word, such as the name of a street.
    isSure ||= weight > 0 || said === name
    end = place + said.length
    weight += said.length
    return true
  }
  const hasProvince = read(province, PROVINCE_END)
  const hasCity = read(city, CITY_END) || (hasProvince && province === city)
  const isWhole = district ? read(district, DISTRICT_END) : hasCity
  return { end, weight: isWhole && isSure ? weight : 0 }
}

const mentions = (text: string, name: string) => name !== '' && text.includes(name.slice(0, 2))

/** The region that a text names most fully. Undefined when it names none, or could mean several. */
export function findRegion(text: string): FoundRegion | undefined {
  const found = regions
    .filter(({ city, district }) => mentions(text, city) || mentions(text, district))
    .flatMap((names) => [...text].map((_, start) => ({ ...names, start, ...readAt(text, start, names) })))
  const most = Math.max(1, ...found.map(({ weight }) => weight))
  const fullest = found.filter(({ weight }) => weight === most)
  return new Set(fullest.map(({ province, city }) => province + city)).size === 1 ? fullest[0] : undefined
}
