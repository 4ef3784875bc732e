import { globalData } from '@/store/globalData'
import { isSet } from '@/utils/flags'
import { allowedActions, type ActionNames, type ActionRow, type OrderAction } from './allowedActions'

export interface ActionButton<Name extends string = string> {
  name: Name
  label: string
  /** The next step that an order waits for. */
  isMain?: boolean
}

const nextSteps = new Set<OrderAction>(['pay', 'confirm', 'qrcode', 'review', 'invite'])

/** What an order offers at present, among the actions that the place has names for. */
export function actionButtons(order: ActionRow, names: ActionNames, onRecords?: boolean): ActionButton<OrderAction>[] {
  const reviews = isSet(globalData.store?.store.is_comment)
  return allowedActions(order, { reviews, names, onRecords }).map((name, place, { length }) => ({
    name,
    label: names[name]!,
    isMain: nextSteps.has(name) && place === length - 1,
  }))
}
