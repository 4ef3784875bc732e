/*
 * Keeps the address book of each sandbox user and answers listing, reading, saving, deleting and
 * choosing the default. Single addresses are looked up in the user's own book, and an id that is
 * not there is refused. The one-line address is put together on reading and not stored.
 */
import type { AddressDetail, AddressRecord } from '../../contract/records/address'
import { makeDefault } from '../defaultRecord'
import type { Fields } from '../fields'
import { refuse } from '../serve'
import { userSlice, type World } from '../world'
import { pointOf } from './coordinates'
import { sampleAddresses, type StoredAddress } from './data'

/**
 * The samples are copied because saving writes into the records themselves, which would otherwise
 * change the samples too.
 */
const book = userSlice((_world, userId) => (sampleAddresses[userId] ?? []).map((address) => ({ ...address })))

/** Municipalities are their own city, which nobody writes twice. */
export const onOneLine = ({
  province,
  city,
  district,
  detail,
}: Pick<StoredAddress, 'province' | 'city' | 'district' | 'detail'>) =>
  province + (city === province ? '' : city) + district + detail

/**
 * Place, name and mobile make two addresses the same; coordinates and the default mark do not
 * count.
 */
const labelOf = (address: StoredAddress) => [onOneLine(address), address.name, address.mobile].join()

/** The default one first, then the newest. */
export const addressesOf = (world: World, userId: number): AddressRecord[] =>
  book(world, userId)
    .toSorted((one, other) => other.is_default - one.is_default)
    .map((address) => ({ ...address, address: onOneLine(address) }))

const stored = (world: World, userId: number, id: number) =>
  book(world, userId).find((address) => address.id === id) ?? refuse('收货地址不存在')

export function addressDetail(world: World, userId: number, id: number): AddressDetail {
  const { province, city, district, ...rest } = stored(world, userId, id)
  return { ...rest, district: { province: { name: province }, city: { name: city }, district: { name: district } } }
}

/**
 * Changes the address that `address_id` names, or adds one without it. The checks run before the
 * book is touched, so a refused form leaves it as it was.
 */
export function saveAddress(world: World, userId: number, form: Fields) {
  const id = form.number('address_id')
  const old = id ? stored(world, userId, id) : undefined
  const text = (name: 'name' | 'mobile' | 'detail' | 'province' | 'city' | 'district') => form.text(name)
  const region = { province: text('province'), city: text('city'), district: text('district') }
  const address: StoredAddress = {
    ...region,
    ...(form.text('lng') && form.text('lat') ? { lng: form.number('lng'), lat: form.number('lat') } : pointOf(region)),
    id: id || world.nextId(),
    name: text('name'),
    mobile: text('mobile'),
    detail: text('detail'),
    is_default: form.number('is_default') ? 1 : 0,
  }
  if (!region.province || !region.city) refuse('请选择所在地区')
  if (!address.name || !address.detail) refuse('请填写完整的收货信息')
  if (!/^\d{11}$/.test(address.mobile)) refuse('请填写正确的手机号码')

  const list = book(world, userId)
  // Whoever sends the same again has not heard the answer.
  const known = old ?? list.find((one) => labelOf(one) === labelOf(address))
  // The old id goes in last: when a new address is sent twice, `address` carries a fresh id that
  // would replace the first one.
  if (known) Object.assign(known, address, { id: known.id })
  else list.unshift(address)
  if (address.is_default) makeDefault(list, known?.id ?? address.id)
}

export function makeDefaultAddress(world: World, userId: number, id: number) {
  makeDefault(book(world, userId), stored(world, userId, id).id)
}

export function removeAddress(world: World, userId: number, id: number) {
  const list = book(world, userId)
  // An unknown id must be refused before the splice, since an index of -1 would remove the last
  // address.
  list.splice(list.indexOf(stored(world, userId, id)), 1)
}
