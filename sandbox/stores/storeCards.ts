/*
 * Turns stores into cards for lists and, with coordinates added, into the answer of the shop
 * detail route.
 */
import type { StoreCard, StoreDetail } from '../../contract/records/store'
import { api } from '../api'
import type { Tone } from '../pictures/colours'
import { illustration } from '../pictures/scenes'
import { refuse, serve } from '../serve'
import { stores, type Store } from './data'

const tonesInTurn: Tone[] = ['leaf', 'sea', 'amber', 'teal', 'rose']

/**
 * Picture, tone and score follow from the id, so a store looks the same on each request. Store
 * 9003 gets the parcel, 'teal' and 9003 % 4 = 3, hence "4.9"; scores stay between 4.6 and 4.9.
 */
const card = ({ id, name, address, mobile }: Store): StoreCard => ({
  id,
  pic_url: illustration(id % 2 ? 'parcel' : 'doctor', tonesInTurn[id % tonesInTurn.length], { width: 750, height: 420 }),
  name,
  score: (4.6 + (id % 4) / 10).toFixed(1),
  address,
  mobile,
})

export const storeCards = (count: number) => stores.slice(0, count).map(card)

export const storeDetail = serve(api.default.shop_detail, ({ query }): StoreDetail => {
  const store = stores.find(({ id }) => id === query.number('id'))
  return store ? { ...card(store), latitude: store.lat, longitude: store.lng } : refuse('这家门店已经停业')
})
