/*
 * Turns an application into a running shop with a first range of goods. The shop is opened before
 * the goods are added, since each of them is filed under its new id.
 */
import { addGoods } from '../catalogue/addedGoods'
import { families } from '../catalogue/families'
import { isReserved, type Family } from '../catalogue/family'
import { tileIcon } from '../pictures/icons'
import { openShop } from '../shops/shops'
import type { World } from '../world'
import type { Application } from './applications'

/** What its merchant has entered on the management site by the time the shop opens. */
const GOODS = 12

/**
 * A family without a drug passes the first test, as undefined differs from 'rx'.
 */
const isPlain = (family: Family) => family.drug?.mark !== 'rx' && !family.service && !isReserved(family)

/** A little of everything that the shop may sell. */
function selection(categories: number[]): Family[] {
  const shelves = categories.map((category) => families[category].filter(isPlain))
  // Without categories this is -Infinity, which Array.from takes as length 0, so the shop starts
  // empty.
  const longest = Math.max(...shelves.map(({ length }) => length))
  // Takes one family from each shelf per round, so that the limit doesn't fill up from the first
  // category alone: shelves a, b, c and x give a, x, b, c. Shelves that have run out add nothing.
  const inTurn = Array.from({ length: longest }, (_, place) => shelves.flatMap((shelf) => shelf[place] ?? []))
  return inTurn.flat().slice(0, GOODS)
}

const tones = ['teal', 'sea', 'plum', 'indigo', 'amber'] as const

export function openFor(world: World, { userId, categories, ...application }: Application) {
  const { name, address, place, phone, summary, certificates } = application
  // The same user gets the same colour each time: 2013 % 5 is 3, which is indigo.
  const tone = tones[userId % tones.length]
  const look = { logo: tileIcon('store', tone), tone }
  const shop = openShop(world, { ownerId: userId, name, address, place, phone, summary, certificates, ...look })
  for (const family of selection(categories)) addGoods(world, shop.id, family)
}
