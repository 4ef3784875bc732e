import type { Id } from '@contract/records/id'

const deleted = new Set<string>()
/** Their deletion had no answer. */
const doubtful = new Set<string>()

export const noteDeleted = (address_id: Id) => void deleted.add(String(address_id))
export const noteDoubtful = (address_id: Id) => void doubtful.add(String(address_id))

/** The user's whole list tells what has become of them. */
export function noteListed(addresses: { id: Id }[]) {
  const listed = new Set(addresses.map(({ id }) => String(id)))
  for (const id of doubtful) {
    if (listed.has(id)) deleted.delete(id)
    else deleted.add(id)
  }
}

/** The address chosen for an order, unless the buyer has deleted it since: the server then takes his default one. */
export const chosenAddressId = (address_id: Id | '') => (deleted.has(String(address_id)) ? undefined : address_id || undefined)
