/*
 * Lets users gather in teams for coupon packets: one user opens a team, others join until it has
 * TEAM_SIZE members, and then each member can open a packet whose coupon goes into the wallet. A
 * team stores no status; statusOf derives it from whether the amounts are set and from the world's
 * clock. Joining goes through add, which fixes the amounts the moment the team fills. openPacket
 * relies on that, taking its amount by the member's position in the list.
 */
import { TeamStatus } from '../../contract/records/teamPacket'
import { off, PACKET_COUPON } from '../coupons/data'
import { own, wallet } from '../coupons/wallet'
import { refuse } from '../serve'
import { users } from '../users/user'
import { slice, type World } from '../world'
import { amounts, COUPON_DAYS, MIN_PRICE, sampleTeams, scope, TEAM_SIZE, TEAM_TIME } from './data'

const HOUR = 3_600_000

export interface Member {
  userId: number
  /** In the wallet, once the packet is open. */
  couponId?: number
  openedAt?: number
}

export interface Team {
  id: number
  openedAt: number
  /** The captain first. */
  members: Member[]
  /** What everybody's packet holds, in yuan, fixed when the team fills. */
  amounts?: number[]
}

export const teams = slice((world) => {
  const all = new Map<number, Team>()
  // Sample members go through add like real ones, so a sample team that is full has its amounts at
  // once.
  for (const { id, hoursAgo, members, spent } of sampleTeams) {
    const team: Team = { id, openedAt: world.begun - hoursAgo * HOUR, members: [] }
    for (const userId of members) add(world, team, userId)
    // The first member's packet counts as opened one hour after the team began, with the coupon
    // found by name in that member's wallet.
    if (spent) {
      const coupon = wallet(world, members[0]).coupons.find(({ name }) => name === PACKET_COUPON)
      Object.assign(team.members[0], { couponId: coupon?.user_coupon_id, openedAt: team.openedAt + HOUR })
    }
    all.set(id, team)
  }
  return all
})

/**
 * Checks neither membership nor status, so a caller must have ruled out duplicates and finished
 * teams.
 */
function add(world: World, team: Team, userId: number) {
  team.members.push({ userId })
  if (team.members.length < TEAM_SIZE) return
  // One member who joined the service at or after the team's opening doubles the amounts for all.
  // An unknown user counts as joined at 0.
  const hasNewcomer = team.members.some((one) => (users(world).get(one.userId)?.joined ?? 0) >= team.openedAt)
  // The team id shifts the starting point: with three amounts, team 7 would hand out indexes 1, 2
  // and 0.
  team.amounts = team.members.map((_, i) => amounts[(team.id + i) % amounts.length] * (hasNewcomer ? 2 : 1))
}

export const endOf = ({ openedAt }: Team) => openedAt + TEAM_TIME

export function statusOf(world: World, team: Team) {
  // Tested before the clock, so a full team stays complete after its end. An unfilled one fails at
  // exactly endOf.
  if (team.amounts) return TeamStatus.Complete
  return endOf(team) > world.now() ? TeamStatus.Forming : TeamStatus.Failed
}

export const memberOf = ({ members }: Team, userId?: number) => members.find((one) => one.userId === userId)

/** The latest first. */
export const teamsOf = (world: World, userId: number) =>
  [...teams(world).values()]
    .filter((team) => memberOf(team, userId))
    .sort((one, other) => other.openedAt - one.openedAt || other.id - one.id)

const formingTeamOf = (world: World, userId: number) =>
  teamsOf(world, userId).find((team) => statusOf(world, team) === TeamStatus.Forming)

export const teamNamed = (world: World, id: number) => teams(world).get(id) ?? refuse('队伍不存在')

/** Whoever has a forming team already gets that one. */
export function openTeam(world: World, userId: number): Team {
  const current = formingTeamOf(world, userId)
  if (current) return current
  const team: Team = { id: world.nextId(), openedAt: world.now(), members: [{ userId }] }
  teams(world).set(team.id, team)
  return team
}

export function joinTeam(world: World, userId: number, id: number): Team {
  const team = teamNamed(world, id)
  // Comes before the status checks, so a member who joins again gets the team back even when it is
  // full or over.
  if (memberOf(team, userId)) return team
  const status = statusOf(world, team)
  if (status === TeamStatus.Complete) refuse('该队伍已满员，开一支自己的队伍吧')
  if (status === TeamStatus.Failed) refuse('该队伍已结束，开一支自己的队伍吧')
  if (formingTeamOf(world, userId)) refuse('您已有一支进行中的队伍，成队或结束后才能加入其他队伍')
  add(world, team, userId)
  return team
}

/** Its coupon is in the wallet from now on. An open packet stays as it is. */
export function openPacket(world: World, userId: number, id: number) {
  const team = teamNamed(world, id)
  const member = memberOf(team, userId) ?? refuse('您不在该队伍中')
  const amount = team.amounts?.[team.members.indexOf(member)] ?? refuse('队伍还没有到齐，暂不能拆红包')
  // couponId marks a packet as opened; a second call returns the same amount without adding
  // another coupon.
  if (!member.couponId) {
    const coupon = own(world, { ...off(PACKET_COUPON, amount, MIN_PRICE, COUPON_DAYS), ...scope })
    wallet(world, userId).coupons.unshift(coupon)
    Object.assign(member, { couponId: coupon.user_coupon_id, openedAt: world.now() })
  }
  return { sub_price: amount, min_price: MIN_PRICE }
}
