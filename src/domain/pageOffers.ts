import type { InvoiceChoice } from '@contract/records/checkout'
import type { Patient } from '@contract/records/patient'
import type { RealNamePerson } from '@contract/records/realNamePerson'
import type { ToldWork } from './works/toldWork'

declare module '@/platform/pages/page' {
  interface PageOffers {
    /** Something has changed, such as the login: load anew at the next show. */
    refreshData: boolean
    isRefresh: boolean
    /** 0 asks for a new preview or list at the next show. */
    is_loading_show: number
    /** The pharmacist's card has just been looked at. */
    pharmacistFlag: boolean

    address_id: number | string
    headerAddressStr: string
    user_person: RealNamePerson
    buy_person: RealNamePerson
    patient: Patient
    /** All that the user has, as they stand now; whoever is missing has been deleted. */
    patientsListed: (patients: Patient[]) => void
    /** The medication user who was edited. */
    editId: number | string
    /** Registration of the epidemic policy. */
    policy_id: number | string
    /** For one shop's part of the order. */
    chooseInvoice: (mch_id: number | string, choice: { choice_invoice_id: number; invoice?: InvoiceChoice }) => void

    /** With the work as its reader left it. */
    articleBack: (work: ToldWork) => void
    delSuccess: () => void
    /** With goods when they were picked for a work. */
    saveDrafts: (goods?: { id: number | string; name: string }) => void
    publishSuccess: () => void
    draftsBack: () => void
    shareSend: () => void
  }
}
