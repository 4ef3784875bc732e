import type { PositionAddress } from '@/platform/location'

const LONG_STREET = 14
const REGION = /.+?(?:省|市|自治区|自治州|县|区)/g

/** A position in a few words: the place's name, else a long street alone, else the street with its district. */
export function locateText(address?: PositionAddress): string | undefined {
  if (!address) return undefined
  const { poiName, city, district, street } = address
  return poiName || (street.length > LONG_STREET ? street : city + district + street)
}

/** An address from the street on. One that names nothing but regions stays whole. */
export const withoutRegions = (address: string) => address.replace(REGION, '') || address
