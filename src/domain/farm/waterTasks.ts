/*
 * Keeps the list of water tasks and acts on a tap on one of them. The plant id is read from the
 * garden at each load, so the list may be created before the id is known. Claiming goes through
 * the garden, which holds the water.
 */
import type { WaterTask } from '@contract/records/farm'
import { shallowReactive } from 'vue'
import { checkStartTime } from '@/domain/links/dispatcher'
import { createLoader } from '@/domain/loading/loader'
import { unlessLost } from '@/domain/server/unlessLost'
import { openLink } from '@/platform/pages'
import { isSet } from '@/utils/flags'
import { askFarmTasks, listed } from './farmTasks'
import type { Garden } from './garden'

const BROWSE = 4
const TO_CLAIM = 2

/** The list of what water is given for. */
export function createWaterTasks(garden: () => Garden) {
  const list = createLoader({ ask: () => askFarmTasks(garden().plantId, 4), read: listed })
  const tasks = shallowReactive({
    isOpen: false,
    list,
    getTask: () => list.load(),
    open() {
      tasks.isOpen = true
      void list.load()
    },
    // `enough` turned false when an empty pot opened this list; closing ends that state.
    close() {
      tasks.isOpen = false
      garden().enough = true
    },
    go({ url, type }: Pick<WaterTask, 'url' | 'type'>) {
      // The topic counts for the garden only when it is told so.
      return Number(type) === BROWSE ? unlessLost(checkStartTime(`${url}&browse=true`)) : openLink(url)
    },
    // Closes the list first, since the garden opens its own card when the water has come.
    claim({ id }: Pick<WaterTask, 'id'>) {
      tasks.close()
      return garden().getWater(id)
    },
  })
  return tasks
}

/** What the button of a task says. */
export function taskStep({ is_success }: Pick<WaterTask, 'is_success'>) {
  // Tested before `isSet`, so a 2 is always a claim, whether it comes as number or text.
  if (Number(is_success) === TO_CLAIM) return 'claim'
  return isSet(is_success) ? 'done' : 'go'
}

export type WaterTaskList = ReturnType<typeof createWaterTasks>
