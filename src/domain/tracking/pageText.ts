import type { Page } from '@/platform/pages'

const SECRET = /card_secret|auth_result|secret_?key|access_token|id_card|card_no/i
const IDENTITY_NUMBER = /(?<!\d)\d{6}(19|20)\d{2}(0[1-9]|1[0-2])([0-2]\d|3[01])\d{3}[\dX](?!\d)/i

/** A page as the statistics write it: a question mark before each option. Secrets stay in the app. */
export function pageText({ route, options }: Pick<Page, 'route' | 'options'>) {
  const pairs = Object.entries(options).map(([name, value]) => `?${name}=${value}`)
  return route + pairs.filter((pair) => !SECRET.test(pair) && !IDENTITY_NUMBER.test(pair)).join('')
}
