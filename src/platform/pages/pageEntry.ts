import type { Component } from 'vue'

interface TitleButton {
  text?: string
  icon?: string
  color?: string
}

/** Window style beyond title, own header and pull-down refresh. */
interface PageWindow {
  navigationBarTextStyle?: 'black' | 'white'
  navigationBarBackgroundColor?: string
  backgroundColor?: string
  bounce?: 'none'
  scrollIndicator?: 'none'
  softinputMode?: 'adjustResize'
  softinputNavBar?: 'none'
  disableScroll?: boolean
  popGesture?: 'none'
  refreshStyle?: 'circle' | 'default'
  refreshSupport?: boolean
  buttons?: TitleButton[]
}

export interface PageEntry {
  /** Without a leading "/"; the page's file stands at this path under `src/`. */
  path: string
  /** Title of the system title bar; left out, the app's name shows. */
  title?: string
  /** The page draws its own header instead of the system title bar. */
  ownHeader?: boolean
  pullDown?: boolean
  tab?: boolean
  native?: boolean
  /** Options that hold something of the user who opened the page: it does not open with them for the next one. */
  ownOptions?: string[]
  /** Options of a working example of this page, beginning with "?". */
  sample?: string
  window?: PageWindow
  /** What the page shows. The build adds it. */
  view?: () => Component | Promise<Component>
}
