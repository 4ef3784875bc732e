import type { Id } from '@contract/records/id'

const deleted = new Set<string>()

export const noteDeleted = (address_id: Id) => void deleted.add(String(address_id))

/** The address chosen for an order, unless the buyer has deleted it since: the server then takes his default one. */
export const chosenAddressId = (address_id: Id | '') => (deleted.has(String(address_id)) ? undefined : address_id || undefined)
