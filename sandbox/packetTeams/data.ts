import { PacketActivityStatus, PacketScope, type PacketActivity } from '../../contract/records/teamPacket'
import { banner } from '../pictures/scenes'
import { packetHead, packetRules, openPacket } from '../pictures/teamPacket'
import { redPacket } from '../pictures/redPacket'

export const TEAM_SIZE = 3

/** In ms: a team that has not filled by then fails. */
export const TEAM_TIME = 24 * 3_600_000

/** The shop's herbs and tonics. */
const CATEGORY = 4

/** What a packet may hold, in yuan. It doubles when somebody new has joined the team. */
export const amounts = [5, 6, 8]
export const MIN_PRICE = 59
export const COUPON_DAYS = 7

export const scope = { appoint_type: 1, cat_id_list: [CATEGORY] }

export const activity: PacketActivity = {
  status: PacketActivityStatus.Running,
  partake_man: TEAM_SIZE,
  award_tip: 1,
  bind_type: PacketScope.Category,
  bind_value: CATEGORY,
  custom_img: {
    back_img: packetHead,
    rule_img: packetRules,
    red_img: redPacket('健康红包', '好友到齐 一起拆'),
    red_open_img: openPacket,
  },
  advert_img: [
    {
      url: '/pages/prizeRound/prizeRound?id=1',
      img: banner({ title: '幸运大转盘', subtitle: '每天免费转一次', action: '去转一转', tone: 'amber', subject: 'parcel' }, 1404, 520),
    },
    {
      url: '/pages/farm/index',
      img: banner({ title: '草药园', subtitle: '种一株草药 收一份好礼', action: '去种草药', tone: 'leaf', subject: 'herbs' }, 1404, 520),
    },
  ],
  rule_text: [
    `1. 邀请好友组队，${TEAM_SIZE}人到齐即组队成功，队伍24小时内有效。`,
    '2. 组队成功后，每位队员可拆开一个红包，红包为滋补养生商品满减券，即时到账。',
    '3. 队伍开启后有新注册的用户加入，全队红包金额翻倍。',
    '4. 同一时间只能参加一支队伍；队伍失败或成功后可以重新组队。',
    `5. 红包券自拆开之日起${COUPON_DAYS}天内有效，逾期作废。`,
  ].join('\n'),
}

/** Opened by others before anybody here has played. */
export const formerWinners: [nickname: string, amount: number][] = [
  ['苏*', 8],
  ['远*', 12],
  ['晴*天', 5],
  ['豆*爸', 16],
  ['王*姨', 6],
]

interface SampleTeam {
  id: number
  hoursAgo: number
  /** The captain first. */
  members: number[]
  /** The captain has opened the packet, and spent what was in it. */
  spent?: true
}

/** 林小满 has a packet to open, a failed team and a coupon spent; strangers' teams can be joined. */
export const sampleTeams: SampleTeam[] = [
  { id: 8101, hoursAgo: 5, members: [1001, 2008, 2014] },
  { id: 8102, hoursAgo: 50, members: [1001, 2003] },
  { id: 8105, hoursAgo: 80, members: [1001, 2008, 2003], spent: true },
  { id: 8103, hoursAgo: 2, members: [2005, 2012] },
  { id: 8104, hoursAgo: 6, members: [1002] },
]
