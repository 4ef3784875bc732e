import type { Reply } from '@contract/api/endpoint'
import type { Hobby } from '@contract/records/hobby'
import { computed, ref } from 'vue'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { goOnAfterInterests } from '@/domain/session/afterLogin'
import { oneAtATime } from '@/utils/oneAtATime'

const { hobby_list, hobby_add, jump_hobby } = apiTable.interest

/** What a new user wants to read about. Either answer leads him on. */
export function useInterests() {
  const hobbyList = ref<(Hobby & { check: boolean })[]>([])
  const checkhobbylist = computed(() => hobbyList.value.filter(({ check }) => check).map(({ id }) => id))

  const hasFailed = ref(false)

  const goOn = oneAtATime(async (answer: () => Promise<Reply>) => {
    // Nobody is left to be asked once the login has ended.
    const reply = await answerToTap(answer(), { askLogin: goOnAfterInterests })
    if (reply?.code === 0) await goOnAfterInterests()
  })

  return {
    hobbyList,
    checkhobbylist,
    hasFailed,
    /** No other page lies below this one, so that a user with nothing to choose from is led on. */
    async load() {
      const reply = await unlessLost(getData(hobby_list, 'GET'))
      const list = reply?.data?.list
      hasFailed.value = !list
      hobbyList.value = (list ?? []).map((hobby) => ({ ...hobby, check: false }))
      if (list && !list.length) await goOnAfterInterests()
    },
    submitHobby: () => goOn(() => getData(hobby_add, 'POST', { hobby_data: checkhobbylist.value })),
    jump_hobby: () => goOn(() => getData(jump_hobby, 'GET')),
  }
}
