import { request } from '@/platform/http'
import { sdkGeocoder, type ChosenPlace, type Point } from '@/platform/location'
import { showModal } from '@/platform/modal'
import { settings } from '@/settings'
import { fetchDistricts, findRegion, type RegionNames } from './districts'

export interface AddressComponents extends RegionNames {
  township: string
}

export interface LocatedPlace extends AddressComponents, Point {
  /** Name of the place that was asked for. */
  recommend: string
}

interface GeocoderReply {
  /** "1" when the place was found. */
  status: string
  info?: string
  regeocode?: { addressComponent: AddressComponents }
}

/** Looks up which region a point lies in. Undefined when the map service cannot tell. */
export async function loadCity({ longitude, latitude, name = '' }: Point & { name?: string }) {
  const { data } = await request<GeocoderReply>({
    url: `${settings.geocoderUrl}v3/geocode/regeo`,
    header: { 'Content-Type': 'application/text' },
    data: { location: `${longitude},${latitude}`, key: settings.geocoderKey, extensions: 'all' },
  }).catch((failure: Error) => ({ data: { status: '0', info: failure.message } as GeocoderReply }))
  if (data.status === '1' && data.regeocode) {
    return { ...data.regeocode.addressComponent, longitude, latitude, recommend: name } satisfies LocatedPlace
  }
  console.info(data.info ?? '逆地理编码失败')
  return undefined
}

const geocoder = sdkGeocoder(settings.mapKey)

/** The place's region with the server's ids, the street and a name to show. */
export async function addressEscape(place: ChosenPlace) {
  const { latitude, longitude } = place
  const address = await geocoder({ latitude, longitude }, settings.mapSignatureKey).catch(() => undefined)
  if (!address) {
    void showModal({ title: '地址获取失败', content: '' })
    return undefined
  }
  const { street, street_number, ...names } = address
  const table = await fetchDistricts()
  const ids = table && findRegion(table, names)
  if (!ids) return undefined
  const recommend = place.name || street_number
  return { ...names, ...ids, district_id: ids.district_id ?? '', street, recommend, latitude, longitude }
}
