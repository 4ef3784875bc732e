import { coverApp } from './appLifecycle'
import { PhoneFailure } from './failure'
import type { ChosenPlace, Point } from './simulator/location/places'
import { askPermission } from './simulator/permissions/askPermission'
import { phone } from './simulator/phone'
import { openSurface } from './simulator/surfaces'

export type { ChosenPlace, Point }

export interface PositionAddress {
  province: string
  city: string
  district: string
  street: string
  streetNum: string
  /** What stands at the very point. */
  poiName: string
}

export interface Position extends Point {
  address?: PositionAddress
}

const geography = () => import('./simulator/location/geography')

async function needLocation(facility: string) {
  const state = await askPermission('location')
  if (state !== 'granted') throw new PhoneFailure(`${facility}:fail no permission`)
}

/** Where the phone is, in WGS84. The address needs the network. */
export async function getLocation({ withAddress = false } = {}): Promise<Position> {
  await needLocation('getLocation')
  const point = { ...phone.position }
  if (!withAddress || !phone.online) return point
  const { nearestPlace, placeAt } = await geography()
  const { province, city, district, street, streetNumber } = nearestPlace(point)
  const poiName = placeAt(point)?.name ?? ''
  return { ...point, address: { province, city, district, street, streetNum: streetNumber, poiName } }
}

/** Lets the person pick a place on a map. Rejects with `cancelled` when he leaves without one. */
export async function chooseLocation(centre?: Point): Promise<ChosenPlace> {
  await needLocation('chooseLocation')
  const chosen = await coverApp(async () => {
    const given = phone.answers.place
    if (given !== undefined) return (await geography()).choiceOf(given)
    return openSurface<ChosenPlace | undefined>(() => import('./simulator/location/LocationChooser.vue'), { centre })
  })
  if (!chosen) throw new PhoneFailure('chooseLocation:fail cancel')
  return chosen
}

/** Shows a place on the map. Resolves when the person is back. */
export const openLocation = (place: ChosenPlace) =>
  coverApp(() => openSurface<void>(() => import('./simulator/location/PlaceMap.vue'), { place }))

/** The address of a point as one line, by the phone's own map. */
export async function geocodePoint(point: Point): Promise<string> {
  needNetwork('reverseGeocode')
  const { addressOf, nearestPlace } = await geography()
  return addressOf(nearestPlace(point))
}

interface AddressComponent {
  province: string
  city: string
  district: string
  street: string
  street_number: string
}

/** The map service's kit, opened once with the app's key; each question carries a signature key besides. */
export function sdkGeocoder(serviceKey: string) {
  return async (point: Point, signatureKey: string): Promise<AddressComponent> => {
    if (!serviceKey || !signatureKey) throw new PhoneFailure('reverseGeocoder:fail key')
    needNetwork('reverseGeocoder')
    const { province, city, district, street, streetNumber } = (await geography()).nearestPlace(point)
    return { province, city, district, street, street_number: streetNumber }
  }
}

function needNetwork(facility: string) {
  if (!phone.online) throw new PhoneFailure(`${facility}:fail the network is off`)
}
