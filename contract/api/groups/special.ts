import type { Bases } from '../endpoint'

export const special = ({ api }: Bases) => ({
  template_share_info: api('default/template-share-info'),
})
