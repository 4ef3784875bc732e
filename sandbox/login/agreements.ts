import type { ArticleEntry } from '../../contract/records/article'
import { promoterAgreement } from '../articles/legal'
import { slice, type World } from '../world'

/** What visitors sign at their login beside the shop's ordinary terms. */
export const agreements = slice((): ArticleEntry[] => [])

export function askForPromoterAgreement(world: World) {
  const { id, title } = promoterAgreement
  agreements(world).splice(0, 1, { id, title })
}
