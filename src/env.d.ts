declare module 'virtual:page-files' {
  import type { Component } from 'vue'
  export const pageFiles: Record<string, () => Component | Promise<Component>>
}

declare module '*.vue' {
  import type { DefineComponent } from 'vue'
  const component: DefineComponent
  export default component
}

declare module '@vant/touch-emulator'
