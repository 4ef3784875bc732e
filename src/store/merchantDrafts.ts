import { createOwnEntry } from './ownEntry'

/** Applications for a shop that are not through yet. They take an evening of photographing, so an ended login keeps them. */
export const MERCHANT_DRAFTS = 'MERCHANT_DRAFTS'

/** By user and type of merchant. */
const drafts = createOwnEntry<unknown>(MERCHANT_DRAFTS)
const keyOf = (user: number, type: string) => `${user} ${type}`

export const merchantDraft = <Draft>(user: number, type: string) => drafts.of(keyOf(user, type)) as Draft | undefined

export const keepMerchantDraft = (user: number, type: string, draft: unknown) => drafts.keep(keyOf(user, type), draft)

export const forgetMerchantDraft = (user: number, type: string) => drafts.drop(keyOf(user, type))
