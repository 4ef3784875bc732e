import { reactive, shallowRef, watch } from 'vue'
import type { CartMarks } from '@/domain/goods/attrSheet'
import { usePullToRefresh } from '@/domain/loading/usePullToRefresh'
import { onEvent } from '@/platform/events'
import { onHide, onShow, onUnload, usePage } from '@/platform/pages'
import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import { showToast } from '@/platform/toast'
import { globalData } from '@/store/globalData'
import { isFresh } from '@/utils/isFresh'
import { calculatePrice } from './calculatePrice'
import { createCart, type Cart } from './cart'
import { loadCart } from './loadCart'
import { saveChanges } from './saveChanges'

const LOAD_DELAY = 300

interface CartPageOptions extends Partial<Pick<Cart, 'ownLineFields'>> {
  /** Answers whether all of it has come. */
  refreshAlso?: () => Promise<boolean>
}

/** The cart of a page: fresh after a login, whenever something was put into it elsewhere, and now and then in case another phone has done so. */
export function useCart({ refreshAlso, ownLineFields }: CartPageOptions = {}) {
  const page = usePage()
  /** Another one for each login, so that no late answer shows the cart of the user before. */
  const cart = shallowRef(createCart('', ownLineFields))
  /** For sheets on this page, which note here what they have added. */
  const marks: CartMarks = reactive({ cart_num: globalData.cart_num, addCartFlag: '' })
  let timer: ReturnType<typeof setTimeout> | undefined
  /** What this page shows already. */
  let shownFlag: CartMarks['addCartFlag'] = ''

  function readToken() {
    const access_token = getStorage<string>('ACCESS_TOKEN')
    if (!access_token) removeStorage('USER_INFO')
    if (access_token === cart.value.access_token) return
    cart.value = createCart(access_token, ownLineFields)
    if (access_token) setStorage('ADDCART', Date.now())
    else removeStorage('ADDCART')
    if (access_token) void refreshAlso?.()
  }

  function leave() {
    if (!cart.value.access_token) return
    void saveChanges(cart.value)
    // The other cart page reads the changes made here.
    shownFlag = Date.now()
    setStorage('ADDCART', shownFlag)
    marks.addCartFlag = shownFlag
  }

  function loadSoon() {
    clearTimeout(timer)
    if (cart.value.access_token) timer = setTimeout(() => loadCart(cart.value), LOAD_DELAY)
  }

  watch(
    () => marks.addCartFlag,
    (flag) => {
      if (flag === shownFlag) return
      shownFlag = flag
      cart.value.isManage = false
      loadSoon()
    },
    { flush: 'sync' },
  )

  const readFlag = () => (marks.addCartFlag = getStorage<number>('ADDCART'))
  // Whoever has put something in may be back before the answer.
  const stopListening = onEvent('cartChanged', () => page.shown && readFlag())

  onShow(() => {
    readToken()
    readFlag()
    const { hasFailed, data_type, toldAt, calculateInfo } = cart.value
    if (hasFailed || (data_type && !isFresh(toldAt))) loadSoon()
    else if (data_type && !calculateInfo) void calculatePrice(cart.value)
  })
  onHide(leave)
  onUnload(() => {
    stopListening()
    clearTimeout(timer)
    leave()
  })

  usePullToRefresh(async () => {
    readToken()
    if (!cart.value.access_token) {
      void showToast({ title: '请先登录后刷新' })
      return 'overtaken'
    }
    const outcomes = await Promise.all([loadCart(cart.value), refreshAlso?.() ?? true])
    return outcomes.every(Boolean) ? 'loaded' : 'failed'
  })

  return { cart, marks }
}
