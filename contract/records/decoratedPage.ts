import type { CouponValue, UserCoupon } from './coupon'
import type { Amount } from './goods'
import type { Id } from './id'

/** One section of a page that the shop has decorated. Each type of block reads settings of its own. */
export interface TemplateBlock<Settings = unknown> {
  type: string
  /** Names the section within its page. */
  type_id: Id
  param: Settings
  /** Of a block that asks for an invite code. */
  invite_code_id?: Id
}

/** What a visitor earns by staying on a page. */
export interface BrowseReward extends CouponValue {
  id: number
  /** In seconds. */
  page_view_duration: Amount
  type: 'coupon' | 'integral'
  /** Points. */
  integral: number
  coupon: Partial<UserCoupon> & { id?: number }
}

export interface DecoratedPage {
  page_id: number
  template: TemplateBlock[]
  /** Countdown blocks by their position: `time_0`. */
  time_all: Record<string, TemplateBlock>
  template_base_info: {
    title: string
    /** 2 when the page has a background of its own. */
    backgroundSet: number
    backgroundColor: string
    titleFrontColor?: string
  }
  /** An empty list, or its text, when there is nothing to earn. */
  page_view: BrowseReward | [] | '[]'
}
