import type { AddressComponents, GeocoderReply } from '@contract/records/geocoder'
import { request } from '@/platform/http/request'
import { sdkGeocoder, type ChosenPlace, type Point } from '@/platform/location'
import { showModal } from '@/platform/modal'
import { settings } from '@/settings'
import { fetchDistricts, findRegion } from './districts'

export interface LocatedPlace extends AddressComponents, Point {
  /** Name of the place that was asked for. */
  recommend: string
}

/** Looks up which region a point lies in. Undefined when the map service cannot tell. */
export async function loadCity(place: Point & { name?: string }): Promise<LocatedPlace | undefined> {
  const { longitude, latitude, name = '' } = place
  const { data } = await request<GeocoderReply>({
    url: `${settings.geocoderUrl}v3/geocode/regeo`,
    header: { 'Content-Type': 'application/text' },
    data: { location: `${longitude},${latitude}`, key: settings.geocoderKey, extensions: 'all' },
  }).catch((failure: Error) => ({ data: { status: '0', info: failure.message } as GeocoderReply }))
  if (data.status === '1' && data.regeocode) {
    return { ...data.regeocode.addressComponent, longitude, latitude, recommend: name }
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
