import { reactive } from 'vue'
import { requestAndroidPermissionState } from '@/domain/permissions/androidPermissions'
import { chooseAddressPlace } from '@/domain/places/addressPlace'
import { keptRegion } from '@/domain/places/placeOfHeader'
import type { Point } from '@/platform/location'
import { openPermissionSettings } from '@/platform/permissions'
import { getStorage, setStorage } from '@/platform/storage'
import { getSystemInfo } from '@/platform/systemInfo'
import type { AddressForm, AddressRegion } from './useAddressForm'

const PRECISE_LOCATION = 'android.permission.ACCESS_FINE_LOCATION'

/** Answer to the last request: 1 granted, 0 refused, -1 refused for good. */
const ANSWER = 'permisionFlag'

const pointOf = ({ latitude, longitude }: Partial<AddressRegion> = {}): Point | undefined =>
  Number(latitude) && Number(longitude) ? { latitude: Number(latitude), longitude: Number(longitude) } : undefined

/**
 * The region comes from the map, for which the phone has to let the app know its position. Where there is no other way to
 * the region, `asksAnew` looks at each tap whether a final no still holds.
 */
export function useRegionChoice(form: Pick<AddressForm, 'address_position' | 'detailAddress'>, { asksAnew = false } = {}) {
  const prompts = reactive({
    showAddressInfo: false,
    showLocationPopup: false,
    /** The phone keeps the map closed; the user may pick the region from lists instead. */
    isMapClosed: Number(getStorage(ANSWER)) === -1,
  })

  function offerSettings() {
    prompts.showLocationPopup = prompts.isMapClosed = true
  }

  async function checkAddress() {
    if (getSystemInfo().platform !== 'android') return chooseLocation()
    if (!asksAnew && Number(getStorage(ANSWER)) === -1) return offerSettings()
    prompts.showAddressInfo = true
    const answer = await requestAndroidPermissionState(PRECISE_LOCATION)
    prompts.showAddressInfo = false
    setStorage(ANSWER, answer)
    prompts.isMapClosed = answer === -1
    if (answer === 1) await chooseLocation()
    else if (answer === -1 && asksAnew) offerSettings()
  }

  async function chooseLocation() {
    const place = await chooseAddressPlace(pointOf(form.address_position) ?? pointOf(keptRegion()))
    if (place === 'refused') return offerSettings()
    if (!place) return
    form.address_position = place.region
    form.detailAddress = place.detail
  }

  const jumpSystermSet = () => void setTimeout(openPermissionSettings, 100)
  const closeModal = () => setStorage('denyAuthorized', 'deny')

  return { prompts, checkAddress, jumpSystermSet, closeModal }
}
