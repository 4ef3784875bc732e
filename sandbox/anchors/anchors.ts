/*
 * Keeps the applications of users who want to sell in live rooms, and the profiles that grow out
 * of them, in one map by user id. apply stores a waiting entry, the staff's acts turn it into an
 * accepted or refused one, and acceptedAnchor stands before what needs an accepted anchor. The
 * sample anchors start out accepted.
 */
import type { AnchorHome, AnchorStatus } from '../../contract/records/anchor'
import { act } from '../levers'
import { refuse, type UserCall } from '../serve'
import { useCode } from '../sms/codes'
import { isPerson } from '../realName/register'
import { slice, type World } from '../world'
import { anchorSamples, kinds } from './data'

/** Known by his user id. */
interface Anchor {
  id: number
  kind: string
  name: string
  intro: string
  photo: string
  realName: string
  mobile: string
  status: AnchorStatus
  reason: string
  /** The goods that he has taken into his own library. */
  library: Set<number>
}

const [WAITS, ACCEPTED, REFUSED] = [1, 2, 3] as const

/**
 * The library is copied into a Set of its own, so goods added later do not touch the samples.
 */
const anchors = slice(
  () =>
    new Map(
      anchorSamples.map(({ library, ...sample }): [number, Anchor] => [
        sample.id,
        { ...sample, kind: kinds[0], realName: '', mobile: '', status: ACCEPTED, reason: '', library: new Set(library) },
      ]),
    ),
)

export const anchorOf = (world: World, id: number) => anchors(world).get(id)

export function acceptedAnchor({ world, user }: UserCall): Anchor {
  const anchor = anchorOf(world, user.id)
  return anchor?.status === ACCEPTED ? anchor : refuse('您还不是主播，请先申请')
}

/** Whoever sends it again has not heard that it arrived. */
export function apply({ world, user, body }: UserCall, photo: string) {
  const known = anchorOf(world, user.id)
  // Leaves before the checks, so a repeat does not go through useCode a second time.
  if (known?.status === WAITS) return
  if (known?.status === ACCEPTED) refuse('您已经是主播了')
  const [name, realName, mobile] = [body.text('name'), body.text('real_name'), body.text('mobile')]
  // A missing type becomes -1, which finds no kind; 0 would pick the first.
  const kind = kinds[body.number('type', -1)] ?? refuse('请选择主播类型')
  if (!name) refuse('请填写主播昵称')
  if (!photo) refuse('请上传人像面')
  if (!isPerson(realName, body.text('id_card'))) refuse('姓名与身份证号码不一致，请核对后重试')
  // Stands after the other checks, so that a mistake elsewhere in the form does not cost the
  // applicant his code.
  useCode(world, mobile, body.text('code'))
  const intro = body.text('introduction')
  // Replaces a refused application together with its reason.
  anchors(world).set(user.id, { id: user.id, kind, name, intro, photo, realName, mobile, status: WAITS, reason: '', library: new Set() })
}

export function anchorHome({ world, user }: UserCall): Omit<AnchorHome, 'month_income' | 'cash_money'> {
  const anchor = anchorOf(world, user.id)
  // Status 0 means that there is no application; name and cover then come from the user's account.
  return {
    status: anchor?.status ?? 0,
    reason: anchor?.reason ?? '',
    anchor_id: user.id,
    name: anchor?.name ?? user.nickname,
    cover: anchor?.photo ?? user.avatar_url,
    intro: anchor?.intro ?? '',
  }
}

const waiting = (world: World) => [...anchors(world).values()].filter(({ status }) => status === WAITS)

/**
 * Searches among the waiting only, so an answered application cannot be answered again.
 */
const applicant = (world: World, id: string) =>
  waiting(world).find((anchor) => anchor.id === Number(id)) ?? refuse('没有待审核的申请')

export const anchorActs = [
  act('accept-anchor', '通过', (world, { user_id }) => void (applicant(world, user_id).status = ACCEPTED)),
  act('refuse-anchor', '驳回', (world, { user_id, reason = '照片不清晰，请重新上传' }) =>
    void Object.assign(applicant(world, user_id), { status: REFUSED, reason }),
  ),
]

export const anchorTasks = (world: World) =>
  waiting(world).map(({ id, name, kind, mobile }) => ({
    subject: name,
    detail: `${kind} · ${mobile}`,
    fields: { user_id: String(id) },
    acts: anchorActs.map(({ name: act, title }) => ({ name: act, title })),
  }))
