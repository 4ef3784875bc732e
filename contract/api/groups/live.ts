/*
 * Names the two WeChat live calls, for current lists and replays.
 */
import type { Bases } from '../endpoint'

export const live = ({ api }: Bases) => ({
  get_wx_live_list: api('live/wx-live/get-wx-live-list'),
  get_wx_replay_list: api('live/wx-live/get-wx-replay-list'),
})
