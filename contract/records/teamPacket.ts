import type { CouponValue } from './coupon'
import type { Amount } from './goods'

type Flag = number | string

export enum PacketActivityStatus {
  Running = 1,
  Paused = 2,
  Over = 3,
}

export enum PacketScope {
  Category = 1,
  Brands = 2,
}

/** People open red packets together; each gets a coupon. */
export interface PacketActivity {
  status: PacketActivityStatus
  /** How many people make a team. */
  partake_man: number
  /** Winners run over the page's head. */
  award_tip: Flag
  /** What the coupons are good for: a category, or brands. */
  bind_type: PacketScope
  bind_value: number | number[]
  custom_img: {
    back_img: string
    rule_img: string
    /** The packet, closed and open. */
    red_img: string
    red_open_img: string
  }
  advert_img: { url: string; img: string }[]
  /** Plain text. */
  rule_text: string
}

export interface PacketTheme {
  activity_info: PacketActivity
  /** The viewer's place in the team: 1 captain, 0 member, nothing for others. */
  is_captain: Flag
}

export enum TeamStatus {
  Forming = 1,
  Complete = 2,
  Failed = 3,
}

export interface TeamMember {
  avatar_url: string
  is_captain: Flag
}

/** What a packet's coupon is good for. It has no type: whatever list holds something counts. */
export interface PacketCouponScope {
  /** Joined by commas. */
  cat_id_list: string
  goods_id_list: string
  /** JSON text of a list. */
  brand_id_list: string
  filter_goods_id_list: string
}

export interface PacketCoupon extends PacketCouponScope {
  sub_price: Amount
  min_price: Amount
}

export interface PacketCouponState {
  /** In seconds since 1970. */
  end_time: number
  is_use: Flag
  is_expire: Flag
}

export interface PacketTeam {
  /** Empty for whoever has no team yet. */
  unpack_packet_list_id: number | ''
  partake_man: number
  /** The captain first. */
  list: TeamMember[]
  title_status: TeamStatus
  /** 1: the viewer may join; 2: he belongs to the team, or may open one. */
  button_status: number
  /** The viewer's packet is ready. */
  red_packet_status: Flag
  /** In seconds. */
  count_down: number
  /** Once the packet is open. */
  coupon_data: (PacketCoupon & PacketCouponState) | null
}

export interface PacketWinner {
  nickname: string
  sub_price: Amount
}

export type OpenedPacket = Pick<PacketCoupon, 'sub_price' | 'min_price'>

export interface WonPacket {
  coupon: PacketCoupon
  userCoupon: PacketCouponState
}

export interface TeamRecord {
  /** Names the team. */
  upal_id: number
  unpackPacketList: { status: TeamStatus; partake_man: number; allMember: TeamMember[] }
  unpackPacket: { status: PacketActivityStatus }
  coupon: CouponValue & { min_price: Amount }
}
