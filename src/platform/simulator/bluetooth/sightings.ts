/*
 * Builds what a scan reports about a simulated device, shaped for the phone's platform. Android
 * gets the whole advertisement as signed bytes, an iPhone only the manufacturer data as hex text.
 * Addresses are derived and not stored, so a lookup derives them again from the nearby devices and
 * compares.
 */
import type { Sighting } from '../../bleLib'
import { phone } from '../phone'
import type { NearbyDevice } from './nearbyDevices'

/** An iPhone keeps the real address to itself and gives the device a name of its own. */
export function addressOf({ mac }: NearbyDevice) {
  if (phone.platform === 'android') return mac
  const digits = mac.replaceAll(':', '')
  // C4:5B:E0:12:7A:01 becomes E0127A01-C45B-4A7C-9B21-10A7210EB54C: the shape of a UUID, and the
  // same on each call, which finding the device again relies on.
  return `${digits.slice(4)}-${digits.slice(0, 4)}-4A7C-9B21-${[...digits].reverse().join('')}`
}

export const deviceAt = (address: string) => phone.nearby.find((device) => addressOf(device) === address)

const hex = (bytes: number[]) => bytes.map((byte) => byte.toString(16).padStart(2, '0')).join(' ')
/**
 * The length counts the type byte but not itself: type 0x01 with the one byte 0x06 gives 2, 1, 6.
 */
const structure = (type: number, bytes: number[]) => [bytes.length + 1, type, ...bytes]

const macBytes = ({ mac }: NearbyDevice) => mac.split(':').map((pair) => parseInt(pair, 16))
const WATCH_MAKER = [0x78, 0x01]
const OTHER_MAKER = [0x4c, 0x00]
/** The last byte comes first in the air. */
const WATCH_SERVICE = [0x9e, 0xca, 0xdc, 0x24, 0x0e, 0xe5, 0xa9, 0xe0, 0x93, 0xf3, 0xa3, 0xb5, 0x00, 0xfc, 0x40, 0x6e]

const makerData = (device: NearbyDevice) =>
  device.isWatch ? [...WATCH_MAKER, ...macBytes(device)] : [...OTHER_MAKER, 0x10, 0x05]

function advertisement(device: NearbyDevice) {
  // Letters outside ASCII are dropped, since each must fit one byte: `QV-RD61（曜石黑）` goes out as
  // `QV-RD61`.
  const plainName = [...device.name].map((letter) => letter.charCodeAt(0)).filter((code) => code < 0x80)
  return [
    ...structure(0x01, [0x06]),
    ...structure(0x09, plainName),
    ...(device.isWatch ? structure(0x07, WATCH_SERVICE) : []),
    ...structure(0xff, makerData(device)),
  ]
}

/**
 * Java bytes are signed, so 0xff has to arrive as -1.
 */
const signed = (bytes: number[]) => [...Int8Array.from(bytes)]

/** What a scan says of a device, in the words of either system. */
export function sightingOf(device: NearbyDevice): Sighting {
  const address = addressOf(device)
  const rssi = -48 - (address.charCodeAt(address.length - 1) % 7) * 5 - Math.floor(Math.random() * 4)
  if (phone.platform === 'android') {
    return { device: { address, name: device.name }, rssi, scanRecord: { bytes: signed(advertisement(device)) } }
  }
  const advertisementData = { manufacturerData: hex(makerData(device)) }
  return { device: { address, iosLocalName: device.name }, rssi, advertisementData }
}

export const rawSightingOf = (device: NearbyDevice) => ({
  address: addressOf(device),
  name: device.name,
  data: hex(advertisement(device)),
  manufacturerData: hex(makerData(device)),
})
