import type { ChatFrames } from '../../contract/wire/chatSocket'
import type { Peer } from '../sockets'
import { userOfToken } from '../users/sessions'
import { slice, type World } from '../world'

/** One of a user's phones. It belongs to a conversation once it is bound to it. */
interface Client {
  peer: Peer
  userId?: number
  groupId?: number
  /** The login that it was bound with, which it does not outlive. */
  token: string
  /** When it last said that it is still there. */
  heardAt: number
}

interface Talk {
  userId: number
  groupId: number
}

/** In ms. The app says every 20 seconds that it is there; nobody looks at a line that has been silent for so long. */
const SILENCE = 120_000

const clients = slice(() => new Map<string, Client>())

export function takeClient(world: World, peer: Peer) {
  const client_id = crypto.randomUUID()
  const client: Client = { peer, token: '', heardAt: world.now() }
  clients(world).set(client_id, client)
  peer.onMessage(() => (client.heardAt = world.now()))
  peer.onClose(() => clients(world).delete(client_id))
  tell(client, 'init', { client_id })
}

/** Answers false when the client has gone, or belongs to somebody else. */
export function bindClient(world: World, id: string, { userId, groupId }: Talk, token: string): boolean {
  const client = clients(world).get(id)
  if (!client || (client.userId ?? userId) !== userId) return false
  Object.assign(client, { userId, groupId, token })
  return true
}

function tell<Type extends keyof ChatFrames>({ peer }: Client, type: Type, data: ChatFrames[Type]) {
  peer.send(JSON.stringify({ data: { type, data } }))
}

const listeners = (world: World, { userId, groupId }: Talk) =>
  [...clients(world)].filter(
    ([, client]) => client.userId === userId && client.groupId === groupId && userOfToken(world, client.token),
  )

/** On any phone, or on the one that the client stands for. */
export const isListening = (world: World, talk: Talk, client = '') =>
  listeners(world, talk).some(([id, { heardAt }]) => (!client || id === client) && world.now() - heardAt < SILENCE)

/** To every phone on which this conversation is open, but the one that knows already. */
export function broadcast<Type extends keyof ChatFrames>(world: World, talk: Talk, type: Type, data: ChatFrames[Type], but = '') {
  for (const [id, client] of listeners(world, talk)) if (id !== but) tell(client, type, data)
}

export function cutConnections(world: World) {
  for (const { peer } of clients(world).values()) peer.close()
}
