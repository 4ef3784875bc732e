/** In degrees; empty when nobody has placed the address on a map. */
type Coordinate = number | string

/** A delivery address of a user. */
export interface AddressRecord {
  id: number
  name: string
  mobile: string
  /** Street, building and room. */
  detail: string
  province: string
  city: string
  district: string
  /** Region and detail on one line. */
  address: string
  lat: Coordinate
  lng: Coordinate
  is_default: number
}

interface NamedRegion {
  name: string
}

/** An address as its form gets it. */
export type AddressDetail = Omit<AddressRecord, 'province' | 'city' | 'district' | 'address'> & {
  district: { province: NamedRegion; city: NamedRegion; district: NamedRegion }
}

/** What a pasted text says of an address; empty where it says nothing. */
export type SmartFillReply = Omit<AddressRecord, 'id' | 'address' | 'is_default'>
