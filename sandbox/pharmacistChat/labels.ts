import { momentOf } from '../days'

/** Such as 2026年03月08日 09:30:00, of seconds. */
export const labelOf = (seconds: number) => momentOf(seconds * 1000).replace(/^(\d+)-(\d+)-(\d+)/, '$1年$2月$3日')
