import type { Id } from './id'

export const TitleType = { Person: 1, Enterprise: 2 } as const

/** Whom an invoice is made out to. */
export interface InvoiceTitle {
  /** 1 a person or public institution, 2 an enterprise */
  type: number
  header: string
  /** An enterprise's taxpayer number. */
  taxpayer: string
  is_default: number
}

export interface SavedTitle extends InvoiceTitle {
  id: Id
}
