import type { GeocoderReply } from '../../contract/records/geocoder'
import { townships } from './data'

/** Stands in for the outside map service. `location` is "longitude,latitude". */
export function regeo(location = '', key = ''): GeocoderReply {
  const [longitude, latitude] = location.split(',').map(Number)
  if (!key) return { status: '0', info: 'INVALID_USER_KEY' }
  if (!Number.isFinite(longitude) || !Number.isFinite(latitude)) return { status: '0', info: 'INVALID_PARAMS' }
  const distance = ([east, north]: (typeof townships)[number]) => Math.hypot(east - longitude, north - latitude)
  const [, , province, city, district, township] = townships.reduce((nearest, other) =>
    distance(other) < distance(nearest) ? other : nearest,
  )
  return { status: '1', regeocode: { addressComponent: { province, city, district, township } } }
}
