/*
 * Starts the desk in a wide, unframed window, otherwise the app directly.
 */
import { startApp } from './startApp'

const root = document.querySelector('#app')!
const isFramed = window.parent !== window

if (!isFramed && window.innerWidth > 700) {
  import('./desk/startDesk').then(({ startDesk }) => startDesk(root))
} else {
  startApp(root)
}
