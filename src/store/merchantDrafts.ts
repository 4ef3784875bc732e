import { getStorage, setStorage } from '@/platform/storage'

/** Applications for a shop that are not through yet. They take an evening of photographing, so an ended login keeps them. */
export const MERCHANT_DRAFTS = 'MERCHANT_DRAFTS'

const read = () => getStorage<Partial<Record<string, unknown>>>(MERCHANT_DRAFTS) || {}

/** By user and type of merchant. */
const keyOf = (user: number, type: string) => `${user} ${type}`

export const merchantDraft = <Draft>(user: number, type: string) => read()[keyOf(user, type)] as Draft | undefined

export const keepMerchantDraft = (user: number, type: string, draft: unknown) =>
  setStorage(MERCHANT_DRAFTS, { ...read(), [keyOf(user, type)]: draft })

export function forgetMerchantDraft(user: number, type: string) {
  const { [keyOf(user, type)]: _done, ...others } = read()
  setStorage(MERCHANT_DRAFTS, others)
}
