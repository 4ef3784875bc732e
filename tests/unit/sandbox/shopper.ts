/*
 * Lets tests talk to a sandbox as a given user or as a visitor, with reply types taken from the
 * endpoint. Every request carries the token made when the person was created.
 */
import type { Endpoint, ReplyOf } from '@contract/api/endpoint'
import { createSandbox } from '@sandbox/createSandbox'
import { openLogin } from '@sandbox/users/sessions'
import { users } from '@sandbox/users/user'

type Form = Record<string, unknown>

/**
 * Objects and lists travel as JSON, since `String` would turn an object into "[object Object]".
 */
const written = (form: Form) =>
  new URLSearchParams(
    Object.entries(form).map(([name, value]) => [name, typeof value === 'object' ? JSON.stringify(value) : String(value)]),
  )

/** Somebody in the shop, as a visitor or as one of its users. */
export function shopper(userId?: number, sandbox = createSandbox()) {
  const { world } = sandbox
  // Both 0 and no id mean a visitor, whose token is empty.
  const token = userId ? openLogin(world, users(world).get(userId)!) : ''
  const send = async (address: string, init?: RequestInit) => {
    const reply = await sandbox.fetch(new Request(`http://shop${address}`, { ...init, headers: { token } }))
    return reply.json()
  }
  return {
    sandbox,
    world,
    token,
    get: <E extends Endpoint>(endpoint: E, query: Form = {}): Promise<ReplyOf<E>> => send(`${endpoint}?${written(query)}`),
    post: <E extends Endpoint>(endpoint: E, form: Form = {}): Promise<ReplyOf<E>> =>
      send(endpoint, { method: 'POST', body: written(form) }),
    // Somebody else in the same sandbox, who sees what this person has changed.
    as: (id: number) => shopper(id, sandbox),
  }
}
