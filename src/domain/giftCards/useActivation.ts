import { LOGIN_ENDED } from '@contract/api/endpoint'
import type { ActivatedCard } from '@contract/records/giftCard'
import { CardKind } from '@contract/records/giftCard'
import { onBeforeUnmount, shallowReactive } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { clickLogin } from '@/domain/session/loginGuard'
import { buildLink, navigateTo, onLoad, showAgain, topPage, usePage } from '@/platform/pages'
import { oneAtATime } from '@/utils/oneAtATime'
import { dealInputVal, plainSecret } from './cardSecret'
import { mayUseCamera, recognition } from './recognition'

const READING_TIME = 2500

/** What the page of an activated card has to know. */
function resultLink({ type, library_id, card_secret, amount, redirect_data }: ActivatedCard) {
  const card = { library_id, card_secret }
  const result =
    Number(type) === CardKind.PickUp
      ? { mode: 'exchange', ...card }
      : { mode: 'cashgift', ...card, amount, open_type: redirect_data?.open_type, url: redirect_data?.url }
  return buildLink('/pages/giftCard/successInfo', result)
}

/** Activates a card by its secret, typed or photographed. */
export function useActivation() {
  const page = usePage()
  const rules = createLoader({ ask: () => getData(apiTable.giftCard.descDetail, 'GET'), read: ({ data }) => data.value })
  const camera = createLoader({ ask: () => getData(apiTable.giftCard.scanCodeOpen, 'GET') })
  const state = shallowReactive({
    inputVal: '',
    /** The message that shows for a moment. */
    toast: undefined as { title: string; desc: string } | undefined,
    showScanInfo: false,
  })

  let timer: ReturnType<typeof setTimeout>
  function tell(title: string, desc = '') {
    clearTimeout(timer)
    state.toast = { title, desc }
    timer = setTimeout(() => (state.toast = undefined), READING_TIME)
  }
  onBeforeUnmount(() => clearTimeout(timer))

  onLoad(() => {
    void rules.load()
    void camera.load()
  })

  const openCamera = oneAtATime(async () => {
    if (!clickLogin()) return
    if (!(await mayUseCamera((isShown) => (state.showScanInfo = isShown)))) return
    const words = await recognition()
    if (words) state.inputVal = dealInputVal(words)
  })

  const activate = oneAtATime(async () => {
    if (!state.inputVal) return tell('请输入卡密')
    if (!clickLogin()) return
    const card_secret = plainSecret(state.inputVal)
    const reply = await answerToTap(getData(apiTable.giftCard.cardActivate, 'POST', { card_secret }))
    if (!reply || reply.code === LOGIN_ENDED) return
    // Whoever has gone back to his cards meanwhile finds the new one among them.
    if (topPage() !== page) return showAgain()
    if (reply.code === 0) return void (await navigateTo(resultLink(reply.data)))
    const [title, desc] = (reply.msg ?? '').split('，')
    if (desc === undefined) tell('激活失败')
    else tell(title!, desc)
  })

  return { state, rules, camera, openCamera, activate }
}
