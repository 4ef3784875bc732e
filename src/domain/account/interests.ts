import type { Reply } from '@contract/api/endpoint'
import type { Hobby } from '@contract/records/hobby'
import { computed, ref } from 'vue'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { reLaunch } from '@/platform/pages'

const { hobby_list, hobby_add, jump_hobby } = apiTable.interest

/** What a new user wants to read about. Either answer opens the home tab. */
export function useInterests() {
  const hobbyList = ref<(Hobby & { check: boolean })[]>([])
  const checkhobbylist = computed(() => hobbyList.value.filter(({ check }) => check).map(({ id }) => id))

  async function goOn(answer: Promise<Reply>) {
    const reply = await unlessLost(answer)
    if (reply?.code === 0) await reLaunch('/pages/index/index')
  }

  return {
    hobbyList,
    checkhobbylist,
    async load() {
      const reply = await unlessLost(getData(hobby_list, 'GET'))
      hobbyList.value = (reply?.data?.list ?? []).map((hobby) => ({ ...hobby, check: false }))
    },
    submitHobby: () => goOn(getData(hobby_add, 'POST', { hobby_data: checkhobbylist.value })),
    jump_hobby: () => goOn(getData(jump_hobby, 'GET')),
  }
}
