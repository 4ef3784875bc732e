import { collectLog } from '../log'
import { createTimers } from '../timers'

const SECOND = 1000
/** Ever longer pauses; the last one goes on. */
const pauses = [5, 5, 10, 10, 20, 20, 30]
const MOST_TRIES = 12

/** Tries again and again to find the watch, and gives up for now when it stays away. */
export function createRelinkLoop({ relink, gaveUp }: { relink: () => Promise<boolean>; gaveUp: () => void }) {
  const timers = createTimers<'next'>()
  let tries = 0

  const schedule = () => timers.start('next', pauses[Math.min(tries, pauses.length - 1)]! * SECOND, attempt)

  function attempt() {
    if (tries === MOST_TRIES) {
      collectLog(`[仪表盘] 自动重连已暂停（已尝试${tries}次）：请确认手表在附近、未被其他手机占用；点右上角同步可重新尝试`)
      return gaveUp()
    }
    tries++
    collectLog(`[仪表盘] 静默重连 第${tries}次`)
    schedule()
    void logOutcome(tries, relink())
  }

  async function logOutcome(attempt: number, outcome: Promise<boolean>) {
    if (await outcome) collectLog('[仪表盘] 静默重连成功 → 蓝牙模式')
    else if (attempt % 2 === 0) collectLog(`[仪表盘] 第${attempt}次重连失败(无回调)，间隔继续拉长`)
  }

  return {
    start() {
      if (timers.isRunning('next') || tries === MOST_TRIES) return
      collectLog('[仪表盘] 启动自动重连')
      schedule()
    },
    stop: timers.stopAll,
    reset: () => void (tries = 0),
    /** The person asks for it. */
    tryNow() {
      tries = 0
      attempt()
    },
  }
}
