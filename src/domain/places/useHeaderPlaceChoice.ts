import type { AddressRecord } from '@contract/records/address'
import { ref } from 'vue'
import { navigateBack, pageBelow, topPage } from '@/platform/pages'
import { locationAuthorisation, openPermissionSettings } from '@/platform/permissions'
import { getStorage } from '@/platform/storage'
import { getSystemInfo } from '@/platform/systemInfo'
import { UNNAMED_PLACE } from './addressPlace'
import { tryToChoose } from './choosePlace'
import { loadCity } from './geocode'
import { findPosition, LOCATION_OFF, streetAt } from './headerPlace'
import { keepPlace, sayPlace } from './placeOfHeader'

/** Choosing the place that the page below shows in its header. */
export function useHeaderPlaceChoice() {
  const showLocationPopup = ref(false)

  function checkAddress(address: AddressRecord) {
    sayPlace(address.province + address.city + address.district)
    keepPlace(address)
    void navigateBack()
  }

  async function positionAddress() {
    if (locationAuthorisation() !== 'authorized') {
      showLocationPopup.value = true
      return
    }
    await chooseOnMap()
  }

  async function chooseOnMap() {
    const place = await tryToChoose()
    if (!place || place === 'refused') return showPosition()
    sayPlace(place.name === UNNAMED_PLACE ? place.address : place.name)
    const page = topPage()
    const located = await loadCity(place)
    if (!located) return
    keepPlace(located)
    await navigateBack(1, page)
  }

  /** Who leaves the map without a choice, and never made one, stays where he is. */
  async function showPosition() {
    if (getStorage('chooseLocation')) return
    const below = pageBelow()
    const position = await findPosition()
    const text = position ? await streetAt(position) : LOCATION_OFF
    if (text) below?.write('headerAddressStr', text)
  }

  function confirm() {
    showLocationPopup.value = false
    // The settings of an iPhone list the app only once it has asked, which the map makes it do.
    if (getSystemInfo().platform === 'ios' && locationAuthorisation() === 'not determined') return void chooseOnMap()
    setTimeout(openPermissionSettings, 100)
  }

  return { showLocationPopup, checkAddress, positionAddress, confirm }
}
