import type { Amount } from './goods'
import type { RowPage } from './rowPage'
import type { WorkRecord } from './work'

/** A medicine in a list of the drug guide. */
export interface ListedDrug {
  id: number
  name: string
  functions: string
}

/** One page of each kind, for one keyword. */
export interface DrugSearch {
  /** `all_match` = the keyword is its name. */
  drug_list: RowPage<ListedDrug & { all_match: boolean }>
  article_list: RowPage<WorkRecord>
  works_list: RowPage<WorkRecord>
}

export interface DrugGoods {
  id: number
  cover_pic: string
  name: string
  price: Amount
}

export interface DrugSection {
  id: number
  name: string
  /** `title` is plain text, `desc` is HTML. */
  content: { title: string; desc: string }[]
}

export interface DrugRecord extends ListedDrug {
  nav_list: DrugSection[]
  /** One goods, several, or an empty text. */
  goods_info: DrugGoods | DrugGoods[] | ''
  /** Whether a way to the doctors floats above the page. */
  find_drug_ask_doctor: boolean
}

export interface CategoryDrug {
  drug_id: number
  drug_name: string
}

export interface DrugCategory {
  drug_list: CategoryDrug[]
  ad_info: { cover_image: string; redirect_info: { link: string; params: { key: string; value: string }[] } } | null
  child: { id: number; name: string; drug_list: CategoryDrug[] }[]
}

/** A word that was searched for, by this user or by many. */
export interface SearchedWord {
  id: number
  word: string
}
