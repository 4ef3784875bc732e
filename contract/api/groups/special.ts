/*
 * Names the call that fetches a template's share information, typed as `ShareInfo`.
 */
import type { ShareInfo } from '../../records/shareInfo'
import type { Bases } from '../endpoint'

export const special = ({ api }: Bases) => ({
  template_share_info: api<ShareInfo>('default/template-share-info'),
})
