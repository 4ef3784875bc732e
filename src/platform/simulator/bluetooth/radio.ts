import { watch } from 'vue'
import { phone } from '../phone'
import { batteryOf, type NearbyDevice } from './nearbyDevices'
import { deviceAt } from './sightings'

const isAwake = (device: NearbyDevice) => device.isInReach && batteryOf(device, Date.now() / 1000) > 0

const isWithinReach = (device?: NearbyDevice) => !!device && phone.bluetoothOn && isAwake(device)

/** What a scan can see: a device that somebody holds keeps still. */
export const visibleDevices = () => phone.nearby.filter((device) => isWithinReach(device) && !device.isHeldBySystem)

export interface RadioLink {
  isUp: () => boolean
  end: () => void
}

type LinkState = 'up' | 'lost' | 'refused'

/** In ms. */
const LINK_TIME = 900
const LOSS_TIME = 1500

/** Links as soon as the device is there, loses it when it goes, and takes it up again when it comes back. */
export function keepLink(address: string, pause: number, report: (state: LinkState) => void): RadioLink {
  let isUp = false
  let hasBeenUp = false
  let timer: ReturnType<typeof setTimeout> | undefined

  function change(isNear: boolean) {
    clearTimeout(timer)
    if (isNear === isUp) return
    timer = setTimeout(isNear ? arrive : leave, isNear ? LINK_TIME + (hasBeenUp ? pause : 0) : LOSS_TIME)
  }

  function arrive() {
    if (deviceAt(address)?.refusesLinks) return report('refused')
    isUp = hasBeenUp = true
    report('up')
  }

  function leave() {
    isUp = false
    report('lost')
  }

  const stop = watch(() => isWithinReach(deviceAt(address)), change, { immediate: true, flush: 'sync' })
  return {
    isUp: () => isUp,
    end() {
      stop()
      clearTimeout(timer)
      isUp = false
    },
  }
}
