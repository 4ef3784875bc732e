/*
 * Lets a winner confirm an address and sends the prize there. ask keeps the address and opens the
 * confirmation, and savePrize sends what was kept. On success the page below is told to refresh,
 * and the address is then handed on as the chosen one if the winner is still on this page.
 */
import type { AddressRecord } from '@contract/records/address'
import { ref, shallowRef } from 'vue'
import { onOtherViewer } from '@/domain/loading/onOtherViewer'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { pageBelow, showAgain, topPage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { staysFor } from '@/utils/staysFor'
import { chooseAddress } from './chooseAddress'

const READING_TIME = 2000

/** Sends a prize to one of the addresses, once the winner has confirmed it. */
export function usePrizeAddress(winningId: string) {
  const isAddressSure = ref(false)
  const sureAddress = shallowRef<AddressRecord>()
  const isSaving = ref(false)
  onOtherViewer(() => (isAddressSure.value = false))

  function ask(address: AddressRecord) {
    sureAddress.value = address
    isAddressSure.value = true
  }

  async function savePrize() {
    const address = sureAddress.value
    // Nothing happens before an address has been asked about, nor while an earlier request is
    // under way.
    if (!address || isSaving.value) return
    // Both pages are noted before the request, because the winner may leave while it runs.
    const [page, below] = [topPage(), pageBelow()]
    isSaving.value = true
    const { name, mobile, detail, province, city, district } = address
    // The place travels as one JSON string; name and number are sent as fields of their own.
    const address_data = JSON.stringify({ detail, province, city, district })
    const data = { name, mobile, winning_id: winningId, address_data }
    const reply = await answerToTap(getData(apiTable.lottery.exchange_prize, 'POST', data), { showsAtOnce: true })
    isSaving.value = false
    // The confirmation stays open after a refusal or a lost answer, and isSaving is already off,
    // so the winner can try again.
    if (reply?.code !== 0) return void (reply && showToast({ title: reply.msg ?? '' }))
    isAddressSure.value = false
    below?.write('refreshData', true)
    // Whoever did not wait sees the prize offered still.
    if (topPage() === below) showAgain()
    await showToast({ title: '奖品兑换信息已提交成功', duration: READING_TIME })
    // chooseAddress also goes back one page, which would close the wrong one if the winner had
    // already left.
    if (await staysFor(READING_TIME, page)) await chooseAddress(address)
  }

  return { isAddressSure, sureAddress, isSaving, ask, savePrize }
}
