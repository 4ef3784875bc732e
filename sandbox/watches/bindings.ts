import { momentOf } from '../days'
import { refuse } from '../serve'
import { addUser } from '../users/user'
import { slice, type World } from '../world'
import { sampleBindings } from './data'

export interface Reading {
  /** As the app has sent it. */
  value: unknown
  /** In seconds since 1970. */
  timestamp: number
}

export interface Binding {
  userId: number
  /** Empty until the app has learned it. */
  mac: string
  name: string
  boundAt: number
  syncedAt: number
  /** The latest of each indicator, under the names of the uploads. */
  readings: Map<string, Reading>
}

const bindings = slice((world) => sampleBindings(world.now()))

export const watchOf = (world: World, userId: number) => bindings(world).find((one) => one.userId === userId)

const ownerOf = (world: World, mac: string) => (mac ? bindings(world).find((one) => one.mac === mac)?.userId : undefined)

export const TAKEN = '该手表已被其他账号绑定，请先在原账号解除关联'

export function isTaken(world: World, userId: number, mac: string) {
  const owner = ownerOf(world, mac)
  return owner !== undefined && owner !== userId
}

const isMac = (text: string) => /^([0-9A-F]{2}:){5}[0-9A-F]{2}$/.test(text)

/** Takes the place of the user's former watch. The same one, told more fully, keeps its readings. */
export function bindWatch(world: World, userId: number, { mac, name }: { mac: string; name: string }) {
  if (mac && !isMac(mac)) refuse('手表标识有误，请重新连接')
  if (isTaken(world, userId, mac)) refuse(TAKEN)
  const former = watchOf(world, userId)
  if (former && (former.mac === mac || (!former.mac && former.name === name))) return void Object.assign(former, { mac, name })
  if (former) release(world, former)
  bindings(world).push({ userId, mac, name, boundAt: world.now(), syncedAt: 0, readings: new Map() })
}

export function unbindWatch(world: World, userId: number, mac: string) {
  const bound = watchOf(world, userId)
  if (!bound || bound.mac !== mac) refuse('未找到已关联的手表')
  release(world, bound)
}

function release(world: World, binding: Binding) {
  bindings(world).splice(bindings(world).indexOf(binding), 1)
}

/** The watch that may upload for this user. One that was bound without its MAC is known by it from now on. */
export function uploadingWatch(world: World, userId: number, mac: string): Binding {
  const bound = watchOf(world, userId)
  if (!bound || !isMac(mac) || isTaken(world, userId, mac) || (bound.mac && bound.mac !== mac)) refuse('该手表未关联当前账号')
  bound.mac = mac
  return bound
}

export const deviceRecord = (binding?: Binding) => {
  if (!binding) return { bound: false }
  const { mac, name, boundAt, syncedAt } = binding
  return {
    bound: true,
    device_mac: mac,
    device_name: name,
    bind_time: momentOf(boundAt),
    last_sync_time: syncedAt ? momentOf(syncedAt) : '',
  }
}

/** Somebody else has it, whoever had it before. */
export function giveAway(world: World, mac: string) {
  const former = bindings(world).find((one) => one.mac === mac)
  if (former) release(world, former)
  bindWatch(world, addUser(world, { nickname: '手表原主人' }).id, { mac, name: 'QV 手表' })
}
