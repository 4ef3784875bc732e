/*
 * Builds what the app reads about teams and packets, without changing either. Status and end are
 * asked of `./teams` at each call. What a member won is read from the coupon in his wallet, so a
 * coupon that is spent or has run out shows as such although the team keeps nothing but its id.
 */
import {
  TeamStatus,
  type PacketCoupon,
  type PacketCouponState,
  type PacketTeam,
  type TeamMember,
  type TeamRecord,
  type WonPacket,
} from '../../contract/records/teamPacket'
import { wallet } from '../coupons/wallet'
import type { Call, UserCall } from '../serve'
import { users } from '../users/user'
import type { World } from '../world'
import { activity, MIN_PRICE, scope, TEAM_SIZE } from './data'
import { endOf, memberOf, statusOf, teamsOf, type Member, type Team } from './teams'

const DAY = 86_400_000
const SHOWN_DAYS = 7
const [MAY_JOIN, BELONGS] = [1, 2]
const USED = 1

const facesOf = (world: World, { members }: Team): TeamMember[] =>
  members.map(({ userId }, i) => ({ avatar_url: users(world).get(userId)?.avatar_url ?? '', is_captain: i ? 0 : 1 }))

function won(world: World, { userId, couponId }: Member): (PacketCoupon & PacketCouponState) | null {
  // A member who has not opened his packet has no `couponId` and so finds no coupon.
  const coupon = wallet(world, userId).coupons.find(({ user_coupon_id }) => user_coupon_id === couponId)
  if (!coupon) return null
  // `until` is in milliseconds and the app gets whole seconds, rounded down. A used coupon does
  // not read as expired as well, however old it is.
  return {
    sub_price: coupon.sub_price,
    min_price: Number(coupon.min_price),
    cat_id_list: scope.cat_id_list.join(),
    goods_id_list: '',
    brand_id_list: '',
    filter_goods_id_list: '',
    end_time: Math.floor(coupon.until / 1000),
    is_use: coupon.status === USED ? 1 : 0,
    is_expire: coupon.status !== USED && coupon.until < world.now() ? 1 : 0,
  }
}

/** For whoever has no team yet, all places are free. */
const noTeam: PacketTeam = {
  unpack_packet_list_id: '',
  partake_man: TEAM_SIZE,
  list: [],
  title_status: TeamStatus.Forming,
  button_status: BELONGS,
  red_packet_status: 0,
  count_down: 0,
  coupon_data: null,
}

/**
 * A member of a complete team who has no coupon yet gets `red_packet_status` 1: his packet waits
 * to be opened. The countdown rounds up, so that 200 ms left still read as 1 second and not as 0
 * while the team is forming.
 */
export function teamRecord({ world, user, now }: Call, team: Team | undefined): PacketTeam {
  if (!team) return noTeam
  const status = statusOf(world, team)
  const me = memberOf(team, user?.id)
  return {
    unpack_packet_list_id: team.id,
    partake_man: TEAM_SIZE,
    list: facesOf(world, team),
    title_status: status,
    // A stranger finds nothing to join in a finished team, but may open one of his own.
    button_status: me || status !== TeamStatus.Forming ? BELONGS : MAY_JOIN,
    red_packet_status: me && status === TeamStatus.Complete && !me.couponId ? 1 : 0,
    count_down: status === TeamStatus.Forming ? Math.ceil((endOf(team) - now) / 1000) : 0,
    coupon_data: me ? won(world, me) : null,
  }
}

/**
 * The user's place in `members` finds his share in `amounts`; as long as a team has no amounts,
 * `sub_price` is 0.
 */
export const teamRecords = ({ world, user }: UserCall): TeamRecord[] =>
  teamsOf(world, user.id).map((team) => ({
    upal_id: team.id,
    unpackPacketList: { status: statusOf(world, team), partake_man: TEAM_SIZE, allMember: facesOf(world, team) },
    unpackPacket: { status: activity.status },
    coupon: {
      discount_type: 2,
      discount: '',
      sub_price: team.amounts?.[team.members.indexOf(memberOf(team, user.id)!)] ?? 0,
      min_price: MIN_PRICE,
    },
  }))

/**
 * Unopened packets count as opened at 0 and so fall out with the old ones, which is what makes
 * `openedAt!` hold in the sort. A packet opened exactly 7 days ago is out already.
 */
export const wonPackets = ({ world, user, now }: UserCall): WonPacket[] =>
  teamsOf(world, user.id)
    .map((team) => memberOf(team, user.id)!)
    .filter(({ openedAt = 0 }) => openedAt > now - SHOWN_DAYS * DAY)
    .sort((one, other) => other.openedAt! - one.openedAt!)
    .flatMap((member) => {
      const coupon = won(world, member)
      if (!coupon) return []
      const { end_time, is_use, is_expire, ...value } = coupon
      return { coupon: value, userCoupon: { end_time, is_use, is_expire } }
    })
