/*
 * Invoice titles that sample users start with, by user id, with one default among them.
 */
import type { SavedTitle } from '../../contract/records/invoice'

export const sampleTitles: Record<number, SavedTitle[]> = {
  1001: [
    { id: 751, header: '林小满', type: 1, taxpayer: '', is_default: 1 },
    { id: 752, header: '杭州小满时光文化有限公司', type: 2, taxpayer: '91330106MA2XJH0018', is_default: 0 },
  ],
}
