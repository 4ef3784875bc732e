/*
 * Lets the user choose category, goods and card face of a membership, previews the order and has
 * it paid. Loaded categories fix two indexes, from which the goods and their id are computed; that
 * id drives the detail request, and the arriving detail restores the face by `attr_id`. `openPay`
 * checks the choice and the login, asks for a preview and opens the dialog with its methods, and
 * `payNow` then submits the same kind of `wish` through `useTopUpPayment`. A show of the page
 * loads the categories again unless a payment is under way.
 */
import { OrderStatus } from '@contract/records/order'
import type { Id } from '@contract/records/id'
import type { PayChannels, PayType } from '@contract/records/payment'
import type { RightsCategory, RightsDetail, RightsFace, RightsGoods } from '@contract/records/topUps'
import { computed, reactive } from 'vue'
import { createSubmitMemory } from '@/domain/checkout/submitMemory'
import { createLoader } from '@/domain/loading/loader'
import { usePullToRefresh } from '@/domain/loading/usePullToRefresh'
import { isCalledOff } from '@/domain/orders/orderState'
import { onlineTypes } from '@/domain/payment/payTypes'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { clickLogin } from '@/domain/session/loginGuard'
import { navigateTo, onShow, usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { isSet } from '@/utils/flags'
import { oneAtATime } from '@/utils/oneAtATime'
import { sameId } from '@/utils/sameId'
import { preselectPayType } from './preselectPayType'
import { useTopUpPayment } from './useTopUpPayment'

const equityTopUp = apiTable.equityTopUp
const NONE = -1

const lostRights = createSubmitMemory({
  name: 'rights',
  ask: () => getData(apiTable.order.list, 'GET', { status: OrderStatus.All, page: 1 }),
  // Orders not marked `is_rights` are left out, as the request names no kind. The text has to be
  // worded like `wishText`: goods name, space, face name.
  ordersIn: ({ list }) =>
    list
      .filter(({ is_rights }) => isSet(is_rights))
      .map(({ order_id, addtime, goods_list: [line], ...flags }) => ({
        id: order_id,
        addtime,
        text: `${line?.goods_name} ${line?.attr_list[0]?.attr_name}`,
        isOver: isCalledOff(flags),
      })),
})

const isBuyable = ({ num, sell_out }: RightsFace) => Number(num) > 0 && !isSet(sell_out)

/** Never beyond the list, which may be shorter than it was. */
const placeIn = (list: unknown[], place: number) => (place >= 0 && place < list.length ? place : 0)

/** Category, goods and card face of a membership, up to its payment. */
export function useRights() {
  const link = usePage().options
  const state = reactive({
    currentCate: 0,
    currentGood: 0,
    attr_id: link.attr_id as Id | undefined,
    /** The face in the frame; it may be sold out. */
    currentCard: undefined as Id | undefined,
    /** A face that can be had is chosen. */
    clickCard: false,
    finalPrice: '0.00' as string | number,
    recharge_number: '',
    payDialog: false,
    payInfo: undefined as (PayChannels & { pay_type_list: PayType[] }) | undefined,
    payment_type: NONE,
  })

  const categories = createLoader({
    ask: () => getData(equityTopUp.goodsList, 'GET'),
    onRecord: showCategories,
  })
  const infoList = computed(() => categories.record ?? [])
  const goodsList = computed(() => infoList.value[state.currentCate]?.goods_list ?? [])
  const rights_id = computed(() => goodsList.value[state.currentGood]?.id)

  const detail = createLoader({
    ask: async () => {
      // The id is noted before the wait, because the user may move on to other goods meanwhile. It
      // travels with the answer, and `isCurrent` compares it with the goods now chosen.
      const asked = rights_id.value
      return { ...(await getData(equityTopUp.goodsDetail, 'GET', { rights_id: asked })), asked }
    },
    read: ({ data, asked }) => data && { ...data, rights_id: asked },
    onRecord: frameFace,
  })
  const goodsDetail = computed(() => detail.record)
  /** While another goods' detail is on its way, nobody can choose. */
  const isCurrent = computed(() => sameId(goodsDetail.value?.rights_id, rights_id.value))

  /** The link's category and goods come first; whatever was chosen since is kept. */
  let isLinkOpen = true
  function showCategories(list: RightsCategory[]) {
    if (isLinkOpen) {
      const place = list.findIndex(({ classify_id }) => sameId(classify_id, link.classify_id))
      state.currentCate = placeIn(list, place)
      // `goodsList` already follows the category set one line above, so these two lines cannot be
      // swapped. Goods that are not found give -1, which `placeIn` turns into 0 below.
      state.currentGood = goodsList.value.findIndex(({ id }) => sameId(id, link.rights_id))
    }
    isLinkOpen = false
    // On later loads only the bounds are checked: place 3 in a list of 3 becomes 0, while place 2
    // stays, even if the list's order has changed.
    state.currentCate = placeIn(list, state.currentCate)
    state.currentGood = placeIn(goodsList.value, state.currentGood)
    if (goodsList.value.length) void detail.load()
  }

  function frameFace({ attr }: RightsDetail) {
    // `attr_id` comes from the link or the last tap. If these goods have no such face, `choose`
    // gets undefined and clears frame and price.
    const face = attr.find(({ attr_id }) => sameId(attr_id, state.attr_id))
    choose(face)
  }

  const choose = (face?: RightsFace) =>
    Object.assign(state, { currentCard: face?.attr_id, finalPrice: face?.price ?? '0.00', clickCard: !!face })

  function showGoods(place: number) {
    state.currentGood = place
    // Clears the former goods' face and price before the new detail arrives; `attr_id` is kept, so
    // a face with the same id is framed again.
    choose()
    if (goodsList.value.length) void detail.load()
  }

  const payment = useTopUpPayment({
    endpoint: equityTopUp.orderSubmit,
    memory: lostRights,
    channels: () => state.payInfo ?? { alipay_is_zl: 1, wetchat_is_zl: 1 },
    leave(link) {
      // One more tap may have opened it again, and whoever comes back would think that he has yet to pay.
      state.payDialog = false
      return navigateTo(link)
    },
  })

  // Used for the preview, the order and the remembered wish, so that all three are built alike; it
  // is read from the state at each call.
  const wish = () => ({ recharge_number: state.recharge_number, rights_id: rights_id.value, attr_id: state.attr_id })

  /** As the list of orders tells it. */
  function wishText() {
    const face = goodsDetail.value?.attr.find(({ attr_id }) => sameId(attr_id, state.attr_id))
    return `${goodsList.value[state.currentGood]?.name} ${face?.attr_name}`
  }

  onShow(() => {
    if (!payment.paying) void categories.load()
  })
  usePullToRefresh(categories)

  return {
    state,
    categories,
    infoList,
    goodsList,
    detail,
    goodsDetail,
    isCurrent,
    isBuyable,
    payTypes: computed(() => onlineTypes(state.payInfo?.pay_type_list ?? [])),
    selectTab(place: number) {
      state.currentCate = place
      showGoods(0)
    },
    selectGood: (goods: RightsGoods) => showGoods(goodsList.value.indexOf(goods)),
    selectCard(face: RightsFace) {
      if (!isCurrent.value) return
      if (isBuyable(face)) {
        state.attr_id = face.attr_id
        return void choose(face)
      }
      state.clickCard = false
      void showToast({ title: '无库存无法下单' })
    },
    openPay: oneAtATime(async () => {
      if (!state.clickCard) return void showToast({ title: '请选择商品' })
      if (!isSet(goodsDetail.value?.type) && !state.recharge_number) return void showToast({ title: '请输入充值账号' })
      if (!clickLogin()) return
      const reply = await answerToTap(getData(equityTopUp.orderPreview, 'GET', wish()), { leadsOn: true })
      if (reply?.code !== 0) return
      // WeChat Pay is preferred, whatever the server has marked.
      const types = (reply.pay_type_list ?? []).map((type) => ({ ...type, checked: 0 }))
      // With the marks set to 0, only WeChat Pay or a lone method is preselected; two others leave
      // the former choice, at first -1.
      const payment_type = preselectPayType(types) ?? state.payment_type
      Object.assign(state, { payInfo: { ...reply, pay_type_list: types }, payment_type, payDialog: true })
    }),
    async payNow() {
      // Whatever the outcome, the dialog closes afterwards, and the next try begins with `openPay`
      // and a new preview.
      await payment.pay({ parts: [wishText()], wish: wish() }, wish(), [state.payment_type])
      state.payDialog = false
    },
  }
}
