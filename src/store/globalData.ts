import type { ColorScheme } from '@contract/records/colorScheme'
import type { NavEntry } from '@contract/records/jumpLink'
import type { ShopSettings } from '@contract/records/shopSettings'
import { reactive } from 'vue'

/** What the whole app knows while it runs. Storage may be wiped below it. */
export const globalData = reactive({
  statusBarHeight: 0,
  model: '',
  brand: '',
  /** A phone whose screen has a notch and a home indicator. */
  isIphoneX: false,
  numAppVersion: 0,

  BASECOLOR: '',
  BASEBACKGROUND: '',
  HEADERIMG: '',
  HEADERCOLOR: '',
  /** The first header colour, for places that need a plain one. */
  CHANGECOLOR: '',
  COLORTYPE: '' as number | string,
  SEARCHCOLOR: '',
  colorBox: {} as Partial<ColorScheme>,

  tabBar: [] as NavEntry[],
  store: undefined as ShopSettings | undefined,
  /** The shop being browsed, 0 for the brand's own. */
  mch_id: 0 as number | string,
  cart_num: 0,
  /** The app was opened from a notification. */
  ismsg: false,
  /** The id of the page that the notification has opened. */
  msgPage: 0,
})
