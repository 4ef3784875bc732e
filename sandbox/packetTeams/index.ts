/*
 * Runs the red packet teams: opening or joining a team, sharing it, opening the packet and listing
 * what came of it. The routes find the team, then leave membership to `./teams` and the app's
 * shapes to `./records`. The acts let the desk play the friends, since a team fills only when
 * others join, and they go through the same `joinTeam` as a user's own request.
 */
import { TeamStatus } from '../../contract/records/teamPacket'
import { api } from '../api'
import type { Domain } from '../domain'
import type { Fields } from '../fields'
import { act } from '../levers'
import { pageOf } from '../paging'
import { redPacket } from '../pictures/redPacket'
import { guarded, refuse, serve, whole, type Call } from '../serve'
import { maskedName } from '../users/maskedName'
import { addUser, users } from '../users/user'
import type { World } from '../world'
import { activity, formerWinners } from './data'
import { teamRecord, teamRecords, wonPackets } from './records'
import { endOf, joinTeam, memberOf, openPacket, openTeam, statusOf, teamNamed, teams, teamsOf } from './teams'

const PAGE = 10

const idIn = (fields: Fields) => fields.number('unpack_packet_list_id')

/** Without a name it is the viewer's latest. */
function teamShown({ world, user, query }: Call) {
  // An id of 0 counts as none. A guest who names no team gets undefined, which `teamRecord` turns
  // into the empty team.
  const id = idIn(query)
  if (id) return teamNamed(world, id)
  return user && teamsOf(world, user.id)[0]
}

function winners(world: World) {
  // `amounts` runs parallel to `members`, so a member's place in the team finds what he won. That
  // is why unopened packets are dropped inside this step: filtering them out before would shift
  // the index.
  const opened = [...teams(world).values()].flatMap((team) =>
    team.members.flatMap(({ userId, openedAt }, i) =>
      openedAt ? { nickname: maskedName(users(world).get(userId)!.nickname), sub_price: team.amounts![i], openedAt } : [],
    ),
  )
  // Packets opened here push the sample names out: 7 of them leave room for 3 of `formerWinners`,
  // and 10 leave none.
  return [
    ...opened.sort((one, other) => other.openedAt - one.openedAt).map(({ openedAt: _at, ...winner }) => winner),
    ...formerWinners.map(([nickname, sub_price]) => ({ nickname, sub_price })),
  ].slice(0, PAGE)
}

/** Somebody else joins, as he would with a phone of his own. */
function joinAsFriend(world: World, id: number, isNew: boolean) {
  const team = teamNamed(world, id)
  // Membership of this very team counts whatever its status, and of another team only while that
  // one is forming. So a friend whose last team failed or filled can be picked again.
  const isFree = ({ id: userId }: { id: number }) =>
    !teamsOf(world, userId).some((one) => one === team || statusOf(world, one) === TeamStatus.Forming)
  // `findLast` takes the sample user who was added last among the free ones.
  const friend = isNew ? addUser(world, {}) : [...users(world).values()].findLast((user) => user.sample && isFree(user))
  joinTeam(world, (friend ?? refuse('没有可以参加的好友')).id, id)
}

const joinActs = [
  act('join-packet-team', '好友加入', (world, { team_id }) => joinAsFriend(world, Number(team_id), false)),
  act('join-packet-team-anew', '新用户加入', (world, { team_id }) => joinAsFriend(world, Number(team_id), true)),
]

export const packetTeams: Domain = {
  routes: [
    serve(api.packet.packettheme, (call) => {
      const team = teamShown(call)
      // `is_captain` has three answers: 1 for the captain, who is the first member, 0 for another
      // member, and an empty text for whoever is not in the team or has none.
      const me = team && memberOf(team, call.user?.id)
      return { activity_info: activity, is_captain: me ? (team.members[0] === me ? 1 : 0) : '' }
    }),
    serve(api.packet.topcomment, ({ world }) => winners(world)),
    serve(api.packet.teamlist, (call) => teamRecord(call, teamShown(call))),
    guarded(api.packet.participate, ({ world, user, body }) => {
      const id = idIn(body)
      const team = id ? joinTeam(world, user.id, id) : openTeam(world, user.id)
      return whole({ code: 0, msg: id ? '加入成功' : '组队成功，快邀请好友', data: { unpackPacketListId: team.id } })
    }),
    guarded(api.packet.sharechai, ({ world, body }) => {
      const team = teamNamed(world, idIn(body))
      if (statusOf(world, team) !== TeamStatus.Forming) refuse('该队伍已结束，重新组队吧')
      return { share_img: redPacket('组队拆红包', '就差你啦'), title: '快来和我组队，到齐就能拆健康红包' }
    }),
    guarded(api.packet.neckpacket, ({ world, user, body }) =>
      whole({ code: 0, msg: '红包已到账', data: openPacket(world, user.id, body.number('upal_id')) }),
    ),
    guarded(api.packet.mypacket, (call) => pageOf(wonPackets(call), call.query, PAGE)),
    guarded(api.packet.myteam, (call) => pageOf(teamRecords(call), call.query, PAGE)),
  ],
  acts: joinActs,
  desk(app, world) {
    // Only teams that can still be joined are listed, the one with the most time left first.
    app.get('/packet-teams', (c) =>
      c.json(
        [...teams(world).values()]
          .filter((team) => statusOf(world, team) === TeamStatus.Forming)
          .sort((one, other) => endOf(other) - endOf(one))
          .map((team) => ({
            fields: { team_id: String(team.id) },
            subject: `${users(world).get(team.members[0].userId)?.nickname}的红包队`,
            detail: `${team.members.length}/${activity.partake_man}人`,
            acts: joinActs.map(({ name, title }) => ({ name, title })),
          })),
      ),
    )
  },
}
