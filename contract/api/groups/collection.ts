import type { Bases } from '../endpoint'

export const collection = ({ client }: Bases) => ({
  collectionList: client('collectibles/list'),
  myCollection: client('collectibles/user-list'),
  addCollection: client('collectibles/add'),
})
