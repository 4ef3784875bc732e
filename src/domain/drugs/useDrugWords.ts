/*
 * Offers words before a search: popular ones, and those used earlier, which come from the server
 * for a logged-in user and from the device for a visitor. Nothing is asked of the server until
 * look is called. Forgetting clears whichever history is in use and then reads it again, so the
 * list follows.
 */
import type { Reply } from '@contract/api/endpoint'
import type { SearchedWord } from '@contract/records/drug'
import { computed, ref } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { wordHistory } from '@/domain/search/wordHistory'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { showToast } from '@/platform/toast'
import { loginStore } from '@/store/login'

const health = apiTable.health
/**
 * The limit applies to the history alone, whether it comes from the server or the device; the
 * popular words are shown in full.
 */
const SHOWN = 10

/** Of whoever searches for medicines without a login; the server remembers what users look for. */
export const visitorsWords = wordHistory('drug_historu_search')

/** Nobody has to have searched for anything. */
const readWords = ({ data }: Reply<SearchedWord[]>) => ({ words: (data ?? []).map(({ word }) => word) })

/** What the search for medicines offers before anything has been typed. */
export function useDrugWords() {
  const local = ref(visitorsWords.words())
  const hot = createLoader({ ask: () => getData(health.drug_hot_history, 'GET'), read: readWords })
  const own = createLoader({ ask: () => getData(health.drug_history, 'GET'), read: readWords })

  function readHistory() {
    // Read with a login too, so that the visitor's list is up to date should the login end.
    local.value = visitorsWords.words()
    if (loginStore.userId) void own.load()
  }

  return {
    historyList: computed(() => (loginStore.userId ? (own.record?.words ?? []) : local.value).slice(0, SHOWN)),
    hotList: computed(() => hot.record?.words ?? []),

    look() {
      void hot.load()
      readHistory()
    },

    async forget() {
      if (!loginStore.userId) {
        visitorsWords.forget()
        readHistory()
        return showToast({ title: '删除成功' })
      }
      const reply = await answerToTap(getData(health.drug_del_history, 'GET'))
      // Without a reply or after a refusal nothing is told here and the words on show stay.
      if (reply?.code !== 0) return
      void showToast({ title: reply.message ?? '', icon: 'success' })
      readHistory()
    },
  }
}
