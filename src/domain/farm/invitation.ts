/*
 * Holds the state of the invitation card and the text that is shared from it. Opening the card
 * loads the task of type 2 for the garden's present plant, and sharing uses the text built from
 * that answer.
 */
import { shallowReactive } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { storedUser } from '@/domain/session/user'
import { shareTextToWeChat } from '@/domain/sharing/shareToWeChat'
import { askFarmTasks } from './farmTasks'
import type { Garden } from './garden'
import { farmInviteText } from './invitationText'

/** Friends come by a text that they copy. */
export function createInvitation(garden: () => Garden) {
  const task = createLoader({
    ask: () => askFarmTasks(garden().plantId, 2),
    // Only the first row is used. An empty or missing list gives no text, and `toFriends` then
    // does nothing.
    read: ({ data }) =>
      data?.[0] && { rain: data[0].water_num, text: farmInviteText(data[0].task_name, Number(storedUser()?.id)) },
  })
  const invitation = shallowReactive({
    isOpen: false,
    task,
    open() {
      invitation.isOpen = true
      void task.load()
    },
    close: () => void (invitation.isOpen = false),
    toFriends: () => task.record && shareTextToWeChat('WXSceneSession', task.record.text),
  })
  return invitation
}

export type Invitation = ReturnType<typeof createInvitation>
