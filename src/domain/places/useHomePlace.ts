import { reactive, type Ref } from 'vue'
import { locationAuthorisation, openSetting } from '@/platform/permissions'
import { getStorage, setStorage } from '@/platform/storage'
import { getSystemInfo } from '@/platform/systemInfo'
import { headerPlace, LOCATION_OFF } from './headerPlace'

/** Set once the user has sent away a request for his position. */
const DECLINED = 'denyAuthorized'

/**
 * Keeps the home tab's place line true. Asks for the permission in a pop-up, after a refusal in a tip,
 * and never again once either has been sent away.
 */
export function useHomePlace(text: Ref<string | undefined>) {
  const prompts = reactive({ popup: false, tip: false, explanation: false })

  async function showPlace() {
    text.value = (await headerPlace()) ?? text.value
  }

  /** For every show of the page. */
  async function getLocationPermission() {
    const state = locationAuthorisation()
    const isKnown = state === 'authorized' || !!getStorage('chooseLocation')
    const mayAsk = !isKnown && !getStorage(DECLINED)
    prompts.popup = mayAsk && state === 'not determined'
    prompts.tip = mayAsk && state === 'denied'
    if (isKnown) await showPlace()
    else if (!prompts.popup) text.value = LOCATION_OFF
  }

  /** A phone that has heard a no asks no more; only its settings help then. */
  async function allow() {
    prompts.popup = prompts.tip = false
    if (locationAuthorisation() === 'denied') return void openSetting()
    prompts.explanation = getSystemInfo().platform === 'android'
    await showPlace()
    prompts.explanation = false
  }

  function decline() {
    prompts.popup = prompts.tip = false
    setStorage(DECLINED, 'deny')
    text.value = LOCATION_OFF
  }

  return { prompts, getLocationPermission, allow, decline }
}
