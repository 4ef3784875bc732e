import { MERCHANT_DRAFTS } from './ownEntries'
import { createOwnEntry } from './ownEntry'

/** By user and type of merchant. They take an evening of photographing, so an ended login keeps them. */
const drafts = createOwnEntry<unknown>(MERCHANT_DRAFTS)
const keyOf = (user: number, type: string) => `${user} ${type}`

export const merchantDraft = <Draft>(user: number, type: string) => drafts.of(keyOf(user, type)) as Draft | undefined

export const keepMerchantDraft = (user: number, type: string, draft: unknown) => drafts.keep(keyOf(user, type), draft)

export const forgetMerchantDraft = (user: number, type: string) => drafts.drop(keyOf(user, type))
