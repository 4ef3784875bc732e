/** A pharmacist as the carousel shows him. */
export interface PharmacistCard {
  id: number
  name: string
  description: string
  avatar_url: string
  /** Picture of the whole card. */
  src: string
  /** At the customer service; empty when he chats in the app. */
  qiyu_id: string
  group_id: number
  pharmacist_id: number
}

/** A pharmacist's own page. */
export interface PharmacistDetails {
  avatar_url: string
  name: string
  name_title: string
  /** Empty when he is not to be found in WeChat. */
  wechat_name: string
  /** JSON list of texts. */
  label: string
  /** How many users. */
  serviced: number
  /** In percent. */
  favorable_comment: number
  /** HTML, like the next. */
  description: string
  service_content: string
}

/** Proposes the user a pharmacist of his own. */
export interface PharmacistPrompt {
  head_title: string
  sub_title: string
  /** 1 = show it. */
  is_tan: number
  /** 1 = there is one for this user. */
  have_not_have_pharmacist: number
}
