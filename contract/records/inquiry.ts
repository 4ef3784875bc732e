/** One inquiry with a doctor of the hospital, as it stands in the user's list. */
export interface InquiryRecord {
  id: number
  inquiry_id: number | string
  patient_id: number | string
  face_image: string
  doctor_name: string
  addtime: string
  /** 1 goes on, 2 has ended. */
  status: number | string
  patient_illDesc: string
}

/** What a doctor hands over beside his words. */
export type InquiryCard =
  | { childType: 'inquirySummary'; data: { dealSuggestion: string } }
  /** `medicines` is a JSON list of `InquiryMedicine`. */
  | { childType: 'recommandMedicine'; data: { medicines: string } }
  | { childType: 'stampPass'; data: { patientName: string; diagnosis: string } }
  | { childType: 'hint'; data: { text: string } }

export interface InquiryMedicine {
  medicineName: string
  specification: string
  goodsID: number | string
}

/** Said by the doctor or by the user. */
export interface InquiryEntry {
  avatar: string
  doctor_content?: { text?: string; data?: InquiryCard } | null
  user_content?: { text?: string } | null
}

/** The shop's order of what an inquiry's doctor has prescribed. */
export interface PrescriptionOrder {
  order_id: number
  is_pay: number | string
  img_file_url: string
}

/** How the conversation before an inquiry begins. */
export interface ConsultConfig {
  title: string
  /** Stands in the empty message field. */
  describe: string
  prompt: string
  reply_1: string
  reply_2: string
}
