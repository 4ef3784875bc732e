export interface AddressComponents {
  province: string
  city: string
  /** Empty where a city has none. */
  district: string
  township: string
}

/** What the outside map service tells of a point. */
export interface GeocoderReply {
  /** "1" when it could tell. */
  status: string
  info?: string
  regeocode?: { addressComponent: AddressComponents }
}

/** What the map service knows around a point; missing where it knows nothing. */
export interface LandmarkReply {
  /** 0 when it could tell. */
  status: number
  message?: string
  result?: { address_reference?: { landmark_l2?: { title: string } } }
}
