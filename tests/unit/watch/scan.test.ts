/*
 * Follows a watch from its advertising bytes to its row in the scan list. The bytes are split into
 * names, services and manufacturer data, from which a MAC is found where the platform hides it.
 * The scan then runs against the simulated phone, whose platform, permissions and nearby devices
 * each test sets before startScan. Time is faked, so that the limits of the scan can be checked to
 * a tenth of a second.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { parseAdvBytes } from '@/domain/watch/scan/advertising'
import { parseMacFromMfr, parseMacFromMfrField, resolveMac } from '@/domain/watch/scan/watchMac'
import { createWatchScan } from '@/domain/watch/scan/watchScan'
import { BleLib } from '@/platform/bleLib'
import { modals } from '@/platform/modal'
import { devicesAround } from '@/platform/simulator/bluetooth/nearbyDevices'
import { newPhone, phone } from '@/platform/simulator/phone'
import { clearStorage, setStorage } from '@/platform/storage'

const MAC = 'AA:BB:CC:DD:EE:01'
/**
 * The async form also lets promises settle between timers, which a scan with awaited steps needs.
 */
const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1000)

// Storage is emptied too, because resolveMac reads a MAC cache from it. The permission is granted
// beforehand so that startScan can go straight to work.
beforeEach(() => {
  vi.useFakeTimers()
  clearStorage()
  Object.assign(phone, newPhone(), { permissions: { bluetooth: 'granted' } })
})
afterEach(() => vi.useRealTimers())

// Each part is a length, a type and its data; the length counts the type, so 03 09 51 56 is the
// name 'QV'. Service ids are stored low byte first: 0f 18 reads 180f. The last part claims nine
// bytes but has fewer, and what is there is still taken.
it('reads what a device advertises, as far as it goes', () => {
  const bytes = '03 09 51 56 05 03 0f 18 0a 18 11 07 9e ca dc 24 0e e5 a9 e0 93 f3 a3 b5 00 fc 40 6e 09 ff 78 01 aa bb'
  const summary = parseAdvBytes({ bytes })
  expect(summary).toMatchObject({ localName: 'QV', uuids16: ['180f', '180a'], mfr: ['78 01 aa bb'], rawHex: bytes })
  expect(summary.uuids128).toEqual(['9ecadc240ee5a9e093f3a3b500fc406e'])
  // Bytes may come signed: -23 is 0xe9, 'é'. The name behind the zero length does not replace it.
  expect(parseAdvBytes({ data: [2, 9, -23, 0, 2, 9, 65] }).localName).toBe('é')
  expect(parseAdvBytes({}).rawHex).toBe('')
})

// The manufacturer id is stored low byte first, so 78 01 is the key 376 and D6 05 is 1494. Under
// the first the MAC follows at once in reading order; under the second it stands reversed at the
// end. Another id gives no MAC even if six fitting bytes follow, and five bytes are too few.
it.each([
  ['78 01 AA BB CC DD EE 01', MAC],
  ['78 01 AA BB CC DD EE', ''],
  ['D6 05 00 00 00 00 00 00 01 EE DD CC BB AA', MAC],
  ['[{"376":"AA BB CC DD EE 01"}]', MAC],
  ['[{"76":"10 05"},{"1494":"00 00 00 00 00 00 01 EE DD CC BB AA"}]', MAC],
  ['[{"76":"AA BB CC DD EE 01"}]', ''],
  ['4c 00 AA BB CC DD EE 01', ''],
  ['', ''],
])('finds the MAC in %j', (text, mac) => {
  expect(parseMacFromMfrField(text)).toBe(mac)
  if (!text.startsWith('[')) expect(parseMacFromMfr(text)).toBe(mac)
})

// On iOS the address is just an id, so other sources are tried. The expectations add them one by
// one and so fix their order: macAddr of the device, then the cache, then the manufacturer data.
it('takes the address for the MAC on Android only', () => {
  const nothing = parseAdvBytes({})
  const map = JSON.stringify({ manufacturerSpecificData: [{ 376: 'AA BB CC DD EE 01' }] })
  const sighting = { device: { address: 'id-1' }, advertisementData: { advertisingDataMap: map } }
  expect(resolveMac(sighting, 'aa:bb:cc:dd:ee:02', nothing)).toBe('AA:BB:CC:DD:EE:02')
  phone.platform = 'ios'
  expect(resolveMac(sighting, 'id-1', nothing)).toBe(MAC)
  setStorage('bt_mac_cache', { 'id-1': 'AA:BB:CC:DD:EE:03' })
  expect(resolveMac(sighting, 'id-1', nothing)).toBe('AA:BB:CC:DD:EE:03')
  expect(resolveMac({ device: { macAddr: 'aa:bb:cc:dd:ee:04' } }, 'id-1', nothing)).toBe('AA:BB:CC:DD:EE:04')
})

// A watch held by the system is listed at once on iOS, marked fromSystem, and not at all on
// Android. With watches found, the scan ends after about six seconds, and the first row is
// selected.
it.each(['android', 'ios'] as const)('lists every watch around an %s phone once, and ends when no more turn up', async (platform) => {
  phone.platform = platform
  const [held] = devicesAround()
  phone.nearby = phone.nearby.map((device) => ({ ...device, isHeldBySystem: device.mac === held.mac }))
  const { scan, startScan } = createWatchScan()
  startScan()
  expect(scan.devices.map(({ fromSystem }) => fromSystem)).toEqual(platform === 'ios' ? [true] : [])
  await seconds(5.9)
  expect(scan.isScanning).toBe(true)
  await seconds(0.2)
  expect(scan.isScanning).toBe(false)
  const macs = devicesAround().map(({ mac }) => mac)
  expect(scan.devices.map(({ mac }) => mac)).toEqual(platform === 'ios' ? macs.slice(0, 3) : macs.slice(1, 3))
  expect(scan.selectedAddress).toBe(scan.devices[0]!.address)
})

// The question for held devices throws, yet the ordinary scan must go on and fill the list.
it('finds watches though an iPhone fails to say which ones it holds', async () => {
  phone.platform = 'ios'
  const asked = vi.spyOn(BleLib.prototype, 'getConnectedDevicesWithServices').mockImplementation(() => {
    throw new Error('not ready')
  })
  const { scan, startScan } = createWatchScan()
  startScan()
  await seconds(7)
  asked.mockRestore()
  expect(scan.devices).not.toEqual([])
})

// An empty surrounding gets the longer limit of ten seconds. With Bluetooth off, startScan refuses
// in the same call and opens a modal instead.
it('looks for ten seconds when nothing is there, and says why it cannot look', async () => {
  phone.nearby = []
  const { scan, startScan } = createWatchScan()
  startScan()
  await seconds(9.9)
  expect(scan.isScanning).toBe(true)
  await seconds(0.2)
  expect(scan).toMatchObject({ isScanning: false, hasScanned: true, selectedAddress: '' })

  phone.bluetoothOn = false
  startScan()
  expect(scan.isScanning).toBe(false)
  expect(modals.map(({ title }) => title)).toEqual(['蓝牙未开启'])
})
