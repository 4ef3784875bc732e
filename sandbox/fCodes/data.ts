import { catalogue } from '../catalogue/goods'
import { claimPoster } from '../pictures/posters'

const [ginseng, watch] = catalogue.filter(({ family }) => family.byCode)

interface SampleCode {
  id: number
  code: string
  goods: typeof ginseng
  /** Days from the start of a world until it begins and ends. */
  days: [from: number, to: number]
  userId?: number
  isUsed?: true
}

/** Those without an owner can be redeemed by anybody. */
export const sampleCodes: SampleCode[] = [
  { id: 1, code: 'JHF8K2M6QX', goods: ginseng, days: [-5, 25], userId: 1001 },
  { id: 2, code: 'JHF3T7WP9R', goods: watch, days: [-40, 20], userId: 1001, isUsed: true },
  { id: 3, code: 'JHF5N4HD2V', goods: watch, days: [-90, -12], userId: 1001 },
  { id: 4, code: 'JHF2026A01', goods: watch, days: [-3, 60] },
  { id: 5, code: 'JHF2026A02', goods: ginseng, days: [-3, 60] },
  { id: 6, code: 'JHF2025Z99', goods: ginseng, days: [-200, -30] },
]

/** A topic gives each phone number one code. */
export const topics = [
  {
    id: 1,
    name: '老友专享',
    goods: watch,
    days: 30,
    picture: claimPoster({ title: '老友专享', subtitle: '限定健康手表 凭码抢先购', tone: 'wine', products: [watch.look, ginseng.look] }),
  },
]

export type Topic = (typeof topics)[number]
