/*
 * Names the client addresses for collectibles; adding one returns its addtime beside `data`, which
 * itself stays unknown.
 */
import type { Collectible } from '../../records/collectible'
import type { Bases } from '../endpoint'

export const collection = ({ client }: Bases) => ({
  collectionList: client<Collectible[]>('collectibles/list'),
  myCollection: client<Collectible[]>('collectibles/user-list'),
  addCollection: client<unknown, { addtime: string }>('collectibles/add'),
})
