import type { JumpLink } from '@contract/records/jumpLink'
import { reactive } from 'vue'

/** Holds the link that a visitor tapped, to open it after the login. */
export const loginStore = reactive({
  openUrlInfo: {} as JumpLink,
  SET_OPEN_URL_INFO: (link: JumpLink) => void (loginStore.openUrlInfo = link),
})
