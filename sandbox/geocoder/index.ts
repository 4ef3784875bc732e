/*
 * Answers two kinds of map lookup from a fixed list of townships, by taking the one nearest to the
 * given point. Both functions check the key, then the coordinates, and then share `townshipAt`; a
 * bad request gets an error status in the answer instead of an exception.
 */
import type { GeocoderReply, LandmarkReply } from '../../contract/records/geocoder'
import { townships } from './data'

function townshipAt(longitude: number, latitude: number) {
  const distance = ([east, north]: (typeof townships)[number]) => Math.hypot(east - longitude, north - latitude)
  // On a tie the earlier township stays. There is no starting value, so the list must not be
  // empty.
  return townships.reduce((nearest, other) => (distance(other) < distance(nearest) ? other : nearest))
}

/** Stands in for the outside map service. `location` is "longitude,latitude". */
export function regeo(location = '', key = ''): GeocoderReply {
  const [longitude, latitude] = location.split(',').map(Number)
  if (!key) return { status: '0', info: 'INVALID_USER_KEY' }
  // Without a comma the second number is undefined and is turned down here.
  if (!Number.isFinite(longitude) || !Number.isFinite(latitude)) return { status: '0', info: 'INVALID_PARAMS' }
  const [, , province, city, district, township] = townshipAt(longitude, latitude)
  return { status: '1', regeocode: { addressComponent: { province, city, district, township } } }
}

/** Stands in for another one, which names the landmark near a point. `location` is "latitude,longitude". */
export function landmark(location = '', key = ''): LandmarkReply {
  const [latitude, longitude] = location.split(',').map(Number)
  if (!key) return { status: 311, message: 'key格式错误' }
  if (!Number.isFinite(longitude) || !Number.isFinite(latitude)) return { status: 306, message: '缺少参数' }
  // Read from the end of the entry, so the township must remain its last field.
  const township = townshipAt(longitude, latitude).at(-1)
  return { status: 0, result: { address_reference: { landmark_l2: { title: `${township}文化中心` } } } }
}
