/*
 * Puts together what the companion site draws of a live room. roomOnAir picks a show by room id or
 * film address, joins it with the entry of the same id in rooms, and passes the show's goods
 * through onSaleAmong, so the shelf depends on the world's state. The talk and films are fixed.
 */
import { onSaleAmong } from '../catalogue/addedGoods'
import type { Goods } from '../catalogue/goods'
import { fromPrice } from '../catalogue/prices'
import { films, type Film } from '../films'
import { yuan } from '../money'
import type { World } from '../world'
import { rooms } from './rooms'

interface Show {
  film: Film
  goods: number[]
  /** What people write, over and over. */
  talk: [name: string, text: string][]
}

/** By the room's id. */
const shows: Record<number, Show> = {
  1: {
    film: films.herbs,
    goods: [1001, 1028, 1049, 5001],
    talk: [
      ['阿远', '布洛芬和感冒灵能一起吃吗？'],
      ['陈药师', '看成分表，别重复吃对乙酰氨基酚'],
      ['豆豆妈', '儿童的要分开放，记住了'],
      ['南风', '过期的药怎么扔？'],
      ['陈药师', '药店有回收箱，别倒进下水道'],
    ],
  },
  2: {
    film: films.tea,
    goods: [4011, 4015, 4018],
    talk: [
      ['老郭', '枸杞什么时候放？'],
      ['小林', '出锅前十分钟，不会烂'],
      ['晴天', '今晚就照着炖'],
      ['阿远', '菊花要先洗一下吗'],
    ],
  },
  3: {
    film: films.stretch,
    goods: [5027, 5024, 3019],
    talk: [
      ['周周', '肩膀咔咔响正常吗'],
      ['阿May', '不疼就没事，慢一点'],
      ['南风', '跟完一轮，舒服多了'],
    ],
  },
}

const forSale = (goods: Goods) => ({
  id: goods.id,
  name: goods.family.name,
  picture: goods.pictures[0],
  price: yuan(fromPrice(goods)),
})

/** What the companion site shows of a room that it knows by its id or by its stream. */
export function roomOnAir(world: World, id: number, stream: string) {
  // Keys of an object are strings, hence the conversions. The first show that fits either the id
  // or the stream is taken, and room 1 if none does: room 4 has no show, so its id alone leads to
  // room 1.
  const playing = Number(Object.keys(shows).find((key) => Number(key) === id || shows[Number(key)].film.url === stream) ?? 1)
  const { film, goods, talk } = shows[playing]
  // Each key in shows needs a room with the same id; without one, the destructuring would throw.
  const { name, host, watching } = rooms.find((room) => room.id === playing)!
  // A stream that was passed is played as given; the show's own film is used only when there is
  // none.
  return {
    title: name,
    host,
    watching,
    film: stream || film.url,
    cover: film.cover,
    talk,
    goods: onSaleAmong(world, goods).map(forSale),
  }
}
