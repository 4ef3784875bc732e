import type { Purchase } from '@contract/records/channel'
import { shallowReactive } from 'vue'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'

const PERIOD = 7000
/** In seconds; what was bought earlier is no news. */
const OLDEST = 300

/** Without its whole hours. */
function ageText(age: number) {
  const minutes = Math.floor((age % 3600) / 60)
  const seconds = `${age % 60}秒`
  return minutes ? `${minutes}分${seconds}` : seconds
}

/** Tells of what others have just bought, each purchase for one period. */
export function createPurchaseTicker() {
  const ticker = shallowReactive({ buy: undefined as (Purchase & { time: string }) | undefined })
  let msgHistory = ''
  let timer: ReturnType<typeof setInterval> | undefined

  async function ask() {
    const reply = await unlessLost(getData_silent(apiTable.default.buy_data, 'POST', { time: 0 }))
    if (reply?.code !== 0) return
    const { md5, cha_time, data } = reply
    const isNews = md5 !== msgHistory && cha_time <= OLDEST
    if (isNews) msgHistory = md5
    ticker.buy = isNews ? { ...data, time: ageText(cha_time) } : undefined
  }

  const stop = () => clearInterval(timer)

  function start() {
    stop()
    timer = setInterval(ask, PERIOD)
  }

  return { ticker, start, stop }
}
