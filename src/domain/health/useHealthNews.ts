import { ref } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { apiTable } from '@/domain/server/apiTable'
import { getData, getData_silent } from '@/domain/server/request'
import { waitVisibly } from '@/platform/waiting'

/** What stands around the works of the health tab, and is looked at anew whenever the tab shows. */
export function useHealthNews() {
  const health = apiTable.health
  const jhOnceNum = ref(1)
  const area = createLoader({ ask: () => getData(health.article_special_area, 'GET', { current: jhOnceNum.value }) })
  const topics = createLoader({ ask: () => getData(health.topic_talk, 'GET') })
  const findDrug = createLoader({ ask: () => getData(health.drug_show_switch, 'GET') })

  return {
    area,
    topics,
    findDrug,
    banners: createLoader({ ask: () => getData_silent(health.get_banner, 'GET') }),

    /** Each of its pages holds one work, so that their total is the last page. */
    changeJHOnce() {
      jhOnceNum.value = jhOnceNum.value < Number(area.record?.total ?? 0) ? jhOnceNum.value + 1 : 1
      void waitVisibly(area.load())
    },

    renew({ fromFirst = false } = {}) {
      if (fromFirst) jhOnceNum.value = 1
      return Promise.all([area.load(), topics.load(), findDrug.load()])
    },
  }
}
