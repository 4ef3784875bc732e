import { slice, type World } from '../world'
import { sampleShops, type Shop } from './data'

const opened = slice(() => new Map<number, Shop>())

/** Everybody who sells here, those who have closed included; the platform's own counter comes first. */
const allShops = (world: World): Shop[] => [...sampleShops, ...opened(world).values()]

/** Partner shops that sell. */
export const partnerShops = (world: World) => allShops(world).filter(({ id, isClosed }) => id && !isClosed)

export const findShop = (world: World, id: number) => allShops(world).find((shop) => shop.id === id)

/** Of an id that the sandbox itself has written down. */
export function shopOf(world: World, id: number): Shop {
  const shop = findShop(world, id)
  if (!shop) throw new Error(`No shop has the id ${id}`)
  return shop
}

export const shopOwnedBy = (world: World, userId: number) => allShops(world).find(({ ownerId }) => ownerId === userId)

type NewShop = Pick<Shop, 'name' | 'logo'> & { ownerId: number } & Partial<Shop>

export function openShop(world: World, facts: NewShop): Shop {
  const shop: Shop = {
    label: '',
    bg_color: '#ffffff',
    score: 5,
    fictitious_follow: 0,
    address: '',
    phone: '',
    summary: '',
    openedAt: world.now(),
    tone: 'teal',
    ...facts,
    id: world.nextId(),
  }
  opened(world).set(shop.id, shop)
  return shop
}
