import { sceneEncode } from '../../contract/wire/scene'
import type { Goods } from '../catalogue/goods'
import { yuan } from '../money'
import { goodsPoster } from '../pictures/goodsPoster'
import type { Call } from '../serve'

interface Offered {
  /** Of the offer. */
  id: number
  goods: Goods
  /** In fen. */
  price: number
}

/** A goods at its promotion's price, with a code that also names who passes it on. */
export function offerPoster({ user, request }: Pick<Call, 'user' | 'request'>, folder: string, { id, goods, price }: Offered) {
  const scene = sceneEncode({ id, uid: user?.id })
  const link = new URL(`/site/#/promotion/${folder}/goods/goods?scene=${scene}&share_type=1`, request.url).href
  const { look, title, family } = goods
  return { pic_url: goodsPoster({ look, title, helps: family.helps, price: yuan(price), link }) }
}
