import type { PharmacistPrompt } from '@contract/records/pharmacist'
import { ref, shallowRef } from 'vue'
import { foundIn } from '@/domain/loading/found'
import { onOtherViewer } from '@/domain/loading/onOtherViewer'
import { apiTable } from '@/domain/server/apiTable'
import { forAsker } from '@/domain/server/forAsker'
import { getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { navigateTo, offerToPages, onShow } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { isSet } from '@/utils/flags'

/** Proposes a pharmacist of his own to the user at each show, as long as the server wants it. */
export function usePharmacistPrompt() {
  const pharmacistModal = ref(false)
  const pharmacistModalInfo = shallowRef<PharmacistPrompt>()
  onOtherViewer(() => void (pharmacistModal.value = false))

  /** Whoever comes back from the pharmacist is not asked again at once. */
  const pharmacistFlag = ref(false)
  offerToPages({ pharmacistFlag })

  onShow(async () => {
    if (pharmacistFlag.value) {
      pharmacistModal.value = pharmacistFlag.value = false
    } else if (!pharmacistModal.value) {
      const prompt = foundIn(await forAsker(unlessLost(getData_silent(apiTable.pharmacist.is_tan, 'GET'))))
      pharmacistModalInfo.value = prompt
      pharmacistModal.value = isSet(prompt?.is_tan)
    }
  })

  function add_pharmacist() {
    pharmacistModal.value = false
    if (isSet(pharmacistModalInfo.value?.have_not_have_pharmacist)) void navigateTo('/pages/pharmacistDetail/pharmacistDetail')
    else void showToast({ title: '药师未上线' })
  }

  return { pharmacistModal, pharmacistModalInfo, add_pharmacist }
}

/** A heading whose first line takes what is left over, while those below it are full. */
export function fromLastLine(text: string, perLine: number) {
  const signs = [...text]
  const first = signs.length % perLine
  const starts = Array.from({ length: Math.floor(signs.length / perLine) }, (_, i) => first + i * perLine)
  const lines = starts.map((start) => signs.slice(start, start + perLine).join(''))
  return first ? [signs.slice(0, first).join(''), ...lines] : lines
}
