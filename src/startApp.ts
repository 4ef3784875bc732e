import { createPinia } from 'pinia'
import { createApp } from 'vue'
import { pageFiles } from 'virtual:page-files'
import { onHide, onLaunch, onShow } from '@/domain/launch/appHandlers'
import { goFirstTab } from '@/domain/launch/firstTab'
import { onAppHide, onAppShow, watchForeground } from '@/platform/appLifecycle'
import { startPages } from '@/platform/pages'
import { keepPhone } from '@/platform/simulator/phone'
import { pageRegistry } from '@/registry'
import App from './App.vue'
import PlainPage from './components/PlainPage.vue'
import './styles/index.css'

export async function startApp(root: Element) {
  if (!('ontouchstart' in window)) await import('@vant/touch-emulator')
  keepPhone()
  watchForeground(document)
  createApp(App).use(createPinia()).mount(root)
  onAppShow(onShow)
  onAppHide(onHide)
  onLaunch()
  onShow()
  await startPages({
    registry: pageRegistry,
    files: pageFiles,
    unbuilt: PlainPage,
    appTitle: '霁禾健康',
    goFirstTab: () => void goFirstTab(),
  })
}
