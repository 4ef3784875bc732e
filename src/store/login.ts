import type { JumpLink } from '@contract/records/jumpLink'
import { defineStore } from 'pinia'

/** Holds the link that a visitor tapped, to open it after the login. */
export const useLoginStore = defineStore('login', {
  state: () => ({ openUrlInfo: {} as JumpLink }),
  actions: {
    SET_OPEN_URL_INFO(link: JumpLink) {
      this.openUrlInfo = link
    },
  },
})
