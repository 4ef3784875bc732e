/*
 * Describes the prize wheel's calls, from the activity and the draw to prizes, cash withdrawal,
 * parcels and the tasks that go with it. Everything lies under `activity/activity-wheel/`, and the
 * function only pairs those paths with reply types through the `api` it is given. Several keys
 * differ from the last part of their path, so search by path when tracing a request.
 */
import type { Id } from '../../records/id'
import type { JumpLink } from '../../records/jumpLink'
import type { WheelEntries } from '../../records/lottery'
import type { Parcel } from '../../records/order'
import type { CashPrize, WinningRecord } from '../../records/prize'
import type { RecommendedItem } from '../../records/userCentre'
import type { DrawResult, ShareContents, Winner, WheelActivity, WheelNews } from '../../records/wheel'
import type { Bases } from '../endpoint'

/**
 * `check_activity` and `activity_task` may carry null, so a caller must test the data before
 * reading `id` or following the link. List shapes differ: `marketing_goods_list` gives
 * `row_count`, the two `WinningRecord` lists give `page_count`, and `activity_winning_list` is a
 * bare array. `check_order` declares its data as `unknown`; its typed part is `activity_id`, in
 * the second type argument.
 */
export const lottery = ({ api }: Bases) => ({
  activity_info: api<WheelActivity>('activity/activity-wheel/activity-info'),
  withdrawal_info: api<CashPrize>('activity/activity-wheel/withdrawal-info'),
  withdrawal: api('activity/activity-wheel/withdrawal'),
  no_read: api<WheelNews>('activity/activity-wheel/no-read'),
  lucky_draw: api<DrawResult>('activity/activity-wheel/lucky-draw'),
  express_info: api<Parcel>('activity/activity-wheel/express-info'),
  exchange_prize: api('activity/activity-wheel/exchange-prize'),
  activity_detail: api<WheelActivity>('activity/activity-wheel/activity-detail'),
  edit_task: api('activity/activity-wheel/edit-task'),
  marketing_goods_list: api<{ list: RecommendedItem[]; row_count: number }>('activity/activity-wheel/marketing-goods-list'),
  activity_inner: api<{ list: WinningRecord[]; page_count: number }>('activity/activity-wheel/get-activity-inner-winning-prize'),
  user_winning: api<{ list: WinningRecord[]; page_count: number; instructions: string }>(
    'activity/activity-wheel/user-winning-prize',
  ),
  order_activity: api<WheelEntries>('activity/activity-wheel/order-activity-inter'),
  /** Code 2 tells of turns that were earned by it. */
  check_activity: api<{ id: Id } | null>('activity/activity-wheel/check-activity-task'),
  activity_task: api<JumpLink | null, { activity_id?: Id }>('activity/activity-wheel/activity-task-callback'),
  daily_activity: api('activity/activity-wheel/daily-activity-inter'),
  activity_share: api<ShareContents>('activity/activity-wheel/activity-share-info'),
  check_order: api<unknown, { activity_id: number }>('activity/activity-wheel/check-order-is-pay'),
  activity_winning_list: api<Winner[]>('activity/activity-wheel/get-activity-winning-list'),
})
