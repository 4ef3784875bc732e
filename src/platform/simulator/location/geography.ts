import { places, type ChosenPlace, type Place, type Point } from './places'

const METRES_PER_DEGREE = 111_320
const radians = (degrees: number) => (degrees * Math.PI) / 180

/** In metres; the earth is taken as flat between the two points. */
export function distanceBetween(from: Point, to: Point) {
  const eastward = (to.longitude - from.longitude) * Math.cos(radians((from.latitude + to.latitude) / 2))
  return METRES_PER_DEGREE * Math.hypot(to.latitude - from.latitude, eastward)
}

export const placesByDistance = (point: Point) =>
  places
    .map((place) => ({ place, distance: distanceBetween(point, place) }))
    .sort((one, other) => one.distance - other.distance)

export const nearestPlace = (point: Point) => placesByDistance(point)[0].place

/** Nearer than this, a point means the place itself. */
const AT_PLACE = 60

export function placeAt(point: Point): Place | undefined {
  const [{ place, distance }] = placesByDistance(point)
  return distance <= AT_PLACE ? place : undefined
}

/** One line from province to street number. A city of its province's name is not said twice. */
export function addressOf({ province, city, district, street, streetNumber }: Place) {
  return province + (city === province ? '' : city) + district + street + streetNumber
}

export const asChoice = (place: Place): ChosenPlace => ({
  name: place.name,
  address: addressOf(place),
  latitude: place.latitude,
  longitude: place.longitude,
})

export function choiceOf(name: string) {
  const place = places.find((known) => known.name === name)
  return place && asChoice(place)
}
