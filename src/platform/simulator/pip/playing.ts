import { shallowReactive } from 'vue'

/** The film in the phone's small window; without one the window closes. */
export const playing = shallowReactive({ url: '' })
