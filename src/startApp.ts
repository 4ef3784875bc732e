/*
 * Brings the app up: prepares the document, mounts the root component, runs the launch handlers
 * and hands over to the page system. Code that the first tab can do without is imported later.
 */
import { createApp } from 'vue'
import firstPages from 'virtual:first-pages'
import { keepSheetVariables } from '@/domain/appearance/sheetVariables'
import { onHide, onLaunch, onShow } from '@/domain/launch/appHandlers'
import { goFirstTab } from '@/domain/launch/firstTab'
import { onAppHide, onAppShow, watchForeground } from '@/platform/appLifecycle'
import { watchPictures } from '@/platform/lostPictures'
import { startPages } from '@/platform/pages'
import { keepPhone } from '@/platform/simulator/phone'
import App from './App.vue'
import BrokenPage from './components/BrokenPage.vue'
import './styles/index.css'

/** In ms. By then the first tab stands, and no tap has to wait for them. */
const FURTHER_PAGES_AFTER = 3000
/**
 * The timer and `startPages` share this loader; a module that has loaded once is not fetched
 * again.
 */
const furtherPages = () => import('virtual:further-pages').then((file) => file.default)

const handOutPhone = () => import('@/platform/simulator/phoneControls').then(({ handOutControls }) => handOutControls())

export async function startApp(root: Element) {
  // Awaited, so that without touch support nothing is mounted before the mouse stands in.
  if (!('ontouchstart' in window)) (await import('@/platform/simulator/mouse')).useMouseAsFinger()
  keepPhone()
  keepSheetVariables()
  watchForeground(document)
  watchPictures(document)
  createApp(App).mount(root)
  onAppShow(onShow)
  onAppHide(onHide)
  // Called directly for the start itself, launch before show.
  onLaunch()
  onShow()
  // Only loads ahead, so a failure is swallowed here.
  setTimeout(() => furtherPages().catch(() => {}), FURTHER_PAGES_AFTER)
  // The desk waits for them.
  setTimeout(handOutPhone, window.parent === window ? FURTHER_PAGES_AFTER : 0)
  await startPages({
    firstPages,
    furtherPages,
    broken: BrokenPage,
    appTitle: '霁禾健康',
    goFirstTab: () => void goFirstTab(),
  })
}
