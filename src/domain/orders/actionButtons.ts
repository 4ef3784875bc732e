import { globalData } from '@/store/globalData'
import { isSet } from '@/utils/flags'
import { allowedActions, orderActions, type ActionRow, type OrderAction } from './allowedActions'

export interface ActionButton<Name extends string = string> {
  name: Name
  label: string
  /** The next step that an order waits for. */
  isMain?: boolean
}

const nextSteps = new Set<OrderAction>(['pay', 'confirm', 'qrcode', 'review'])

/** What an order offers at present; `elsewhere` has a place of its own on the page. */
export function actionButtons(order: ActionRow, elsewhere: OrderAction[] = []): ActionButton<OrderAction>[] {
  const reviews = isSet(globalData.store?.store.is_comment)
  return allowedActions(order, { reviews })
    .filter((name) => !elsewhere.includes(name))
    .map((name, place, { length }) => ({
      name,
      label: orderActions[name],
      isMain: nextSteps.has(name) && place === length - 1,
    }))
}
