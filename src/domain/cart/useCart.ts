import { reactive, ref, watch } from 'vue'
import type { CartMarks } from '@/domain/goods/attrSheet'
import { onHide, onPullDownRefresh, onShow, onUnload, stopPullDownRefresh } from '@/platform/pages'
import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import { showToast } from '@/platform/toast'
import { globalData } from '@/store/globalData'
import { createCart } from './cart'
import { loadCart } from './loadCart'

const LOAD_DELAY = 300

/** The cart of a page: fresh after a login and whenever something was put into it elsewhere. */
export function useCart({ refreshAlso }: { refreshAlso?: () => unknown } = {}) {
  const cart = createCart()
  const access_token = ref('')
  /** For sheets on this page, which note here what they have added. */
  const marks: CartMarks = reactive({ cart_num: globalData.cart_num, addCartFlag: '' })
  let timer: ReturnType<typeof setTimeout> | undefined
  /** What this page shows already. */
  let shownFlag: CartMarks['addCartFlag'] = ''

  function readToken() {
    access_token.value = getStorage<string>('ACCESS_TOKEN')
    if (!access_token.value) removeStorage('USER_INFO')
  }

  watch(
    access_token,
    (token) => {
      // Nobody may see the cart of the user before him.
      cart.groups = []
      cart.calculateInfo = undefined
      cart.data_type = false
      if (token) setStorage('ADDCART', Date.now())
      else removeStorage('ADDCART')
      marks.addCartFlag = getStorage<number>('ADDCART')
      if (token) refreshAlso?.()
    },
    { flush: 'sync' },
  )

  watch(
    () => marks.addCartFlag,
    (flag) => {
      if (flag === shownFlag) return
      shownFlag = flag
      cart.isManage = false
      clearTimeout(timer)
      if (access_token.value) timer = setTimeout(() => loadCart(cart), LOAD_DELAY)
    },
    { flush: 'sync' },
  )

  onShow(() => {
    readToken()
    marks.addCartFlag = getStorage<number>('ADDCART')
  })
  onHide(() => {
    void cart.saves.flush()
    if (!access_token.value) return
    // The other cart page reads the changes made here.
    shownFlag = Date.now()
    setStorage('ADDCART', shownFlag)
    marks.addCartFlag = shownFlag
  })
  onUnload(() => clearTimeout(timer))

  onPullDownRefresh(async () => {
    readToken()
    if (!access_token.value) {
      stopPullDownRefresh()
      return void showToast({ title: '请先登录后刷新' })
    }
    refreshAlso?.()
    const fresh = await loadCart(cart)
    stopPullDownRefresh()
    void showToast({ title: fresh ? '刷新成功' : '刷新失败，请检查网络重试' })
  })

  return { cart, access_token, marks }
}
