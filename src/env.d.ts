declare module 'virtual:first-pages' {
  const pages: import('@/platform/pages').PageEntry[]
  export default pages
}

declare module 'virtual:further-pages' {
  const pages: import('@/platform/pages').PageEntry[]
  export default pages
}

declare module '*.vue' {
  import type { DefineComponent } from 'vue'
  const component: DefineComponent
  export default component
}

declare module '@vant/touch-emulator'
