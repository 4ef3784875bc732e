import { coverApp } from './appLifecycle'
import { phone } from './simulator/phone'
import { openSurface } from './simulator/surfaces'

/** Leaves the person on the phone's home screen, where the app can be started anew. */
export const quitApp = () => void coverApp(() => openSurface<void>(() => import('./simulator/HomeScreen.vue')))

/** The link that opened the app, or the empty text. */
export const getLaunchArguments = () => phone.launchLink
export const setLaunchArguments = (link: string) => void (phone.launchLink = link)
