/*
 * Builds the link to My shop for one type of merchant.
 */
import { buildLink } from '@/platform/pages'

export const myShopLink = (mch_type: string) => buildLink('/pages/mch/myshop/myshop', { mch_type })
