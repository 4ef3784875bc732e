import { createPinia } from 'pinia'
import { createApp } from 'vue'
import { pageFiles } from 'virtual:page-files'
import { keepSheetVariables } from '@/domain/appearance/sheetVariables'
import { onHide, onLaunch, onShow } from '@/domain/launch/appHandlers'
import { goFirstTab } from '@/domain/launch/firstTab'
import { onAppHide, onAppShow, watchForeground } from '@/platform/appLifecycle'
import { startPages } from '@/platform/pages'
import { keepPhone } from '@/platform/simulator/phone'
import { handOutPhone } from '@/platform/simulator/phoneControls'
import { pageRegistry } from '@/registry'
import App from './App.vue'
import './styles/index.css'

export async function startApp(root: Element) {
  if (!('ontouchstart' in window)) await import('@vant/touch-emulator')
  keepPhone()
  keepSheetVariables()
  handOutPhone()
  watchForeground(document)
  createApp(App).use(createPinia()).mount(root)
  onAppShow(onShow)
  onAppHide(onHide)
  onLaunch()
  onShow()
  await startPages({
    registry: pageRegistry,
    files: pageFiles,
    unbuilt: () => import('./components/PlainPage.vue').then((file) => file.default),
    appTitle: '霁禾健康',
    goFirstTab: () => void goFirstTab(),
  })
}
