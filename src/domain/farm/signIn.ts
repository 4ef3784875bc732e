/*
 * Runs the sign-in card: the table of days, today's signing and the reminder switch. The table is
 * loaded when the card opens, after a signing, and after a reminder change that was not accepted,
 * so the server's answer has the last word. Signing also reaches into the garden, where it sets
 * the awarded water and reloads the progress.
 */
import type { SignDay } from '@contract/records/farm'
import { shallowReactive } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { showToast } from '@/platform/toast'
import { isSet } from '@/utils/flags'
import { oneAtATime } from '@/utils/oneAtATime'
import { askFarmTasks, listed } from './farmTasks'
import type { Garden } from './garden'

const [REMIND, KEEP_SILENT] = [1, 2]
const TOLD = 3000

/** Seven days in a row, each with its water. */
export function createSignIn(garden: () => Garden) {
  // The first load must come after `signIn` exists, because `onRecord` writes to it; `open` and
  // the taps ensure that.
  const table = createLoader({
    ask: () => askFarmTasks(garden().plantId, 5),
    read: (reply) => {
      const days = listed(reply)
      return days && {
        days: days.rows,
        isPush: isSet(reply.plant_is_push),
        currentDay: reply.sign_day_id,
        isSignIn: isSet(reply.is_sign_day),
      }
    },
    onRecord: ({ isPush }) => void (signIn.isPush = isPush),
  })

  const signIn = shallowReactive({
    isOpen: false,
    table,
    isPush: false,
    /** Grams of the last sign-in, for as long as it is told. */
    water: 0,
    open() {
      signIn.isOpen = true
      void table.load()
    },
    close: () => void (signIn.isOpen = false),
    /** Today's day, until it has been signed. */
    isToday: ({ id }: SignDay) => !!table.record && id === table.record.currentDay && !table.record.isSignIn,
    sign: oneAtATime(sign),
    remind: oneAtATime(remind),
  })

  async function sign() {
    const reply = await answerToTap(getData_silent(apiTable.plant.sign_day, 'GET'))
    if (reply?.code === 0) {
      // The same amount goes to two places, but the timer clears only the card's own figure; the
      // garden's `awardWater` stays.
      garden().awardWater = signIn.water = reply.add_water_num
      setTimeout(() => (signIn.water = 0), TOLD)
    }
    // A lost answer may still have counted.
    await Promise.all([garden().getUser(), table.load()])
  }

  async function remind(isPush: boolean) {
    // The switch moves before the server answers. On a refusal or a lost answer the table is
    // loaded again, and its `onRecord` sets the switch to what the server holds.
    signIn.isPush = isPush
    const plant_is_push = isPush ? REMIND : KEEP_SILENT
    const reply = await answerToTap(getData_silent(apiTable.plant.push_sign, 'GET', { plant_is_push }), { showsAtOnce: true })
    if (reply?.code === 0) void showToast({ title: reply.message ?? '', duration: 500 })
    else void table.load()
  }

  return signIn
}

export type SignIn = ReturnType<typeof createSignIn>
