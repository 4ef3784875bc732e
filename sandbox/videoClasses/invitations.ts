import { randomInt } from 'node:crypto'
import { refuse, type UserCall } from '../serve'
import { sendText, useCode } from '../sms/codes'
import type { User } from '../users/user'
import { slice, userSlice, type World } from '../world'
import { sampleCodes, talks, type Talk } from './data'

interface Application {
  id: number
  userId: number
  invitation: number
  name: string
  mobile: string
  shop: string
  isApproved: boolean
}

const invitations = slice(() => ({ codes: new Map(sampleCodes), applications: [] as Application[] }))

/** The invitations that a user has followed. */
const accepted = userSlice(() => new Set<number>())

export const mayWatch = (world: World, user: User | undefined, { invitation }: Talk) =>
  !invitation || (!!user && accepted(world, user.id).has(invitation))

const talkBehind = (invitation: number) => talks.find((talk) => talk.invitation === invitation) ?? refuse('邀请码活动不存在')

/** Links of this kind leave out where pages begin. */
export function useInviteCode({ world, user, body }: UserCall) {
  const talk = talkBehind(body.number('invite_code_id'))
  const code = body.text('invite_code').toUpperCase()
  if (!code) refuse('请输入邀请码')
  if (invitations(world).codes.get(code) !== talk.invitation) refuse('邀请码不正确')
  accepted(world, user.id).add(talk.invitation!)
  return { url: `/Internal/videoClassDetail/classDetail?id=${talk.id}` }
}

export function applyForCode({ world, user, body }: UserCall) {
  const invitation = talkBehind(body.number('invite_code_id')).invitation!
  const name = body.text('name')
  const mobile = body.text('mobile')
  const { applications } = invitations(world)
  const waits = applications.some((one) => one.userId === user.id && one.invitation === invitation && !one.isApproved)
  // Whoever sends it again has not heard that it arrived.
  if (waits) return
  if (!name) refuse('请填写姓名')
  useCode(world, mobile, body.text('code'))
  const id = world.nextId()
  applications.unshift({ id, userId: user.id, invitation, name, mobile, shop: body.text('shop_name'), isApproved: false })
}

export function approve(world: World, id: number) {
  const { applications, codes } = invitations(world)
  const application = applications.find((one) => one.id === id && !one.isApproved) ?? refuse('没有待审核的申请')
  application.isApproved = true
  const code = `JH${randomInt(1e6).toString().padStart(6, '0')}`
  codes.set(code, application.invitation)
  sendText(world, application.mobile, code)
}

export const openApplications = (world: World) =>
  invitations(world)
    .applications.filter(({ isApproved }) => !isApproved)
    .map(({ id, name, mobile, shop, invitation }) => ({ id, name, mobile, shop, course: talkBehind(invitation).name }))
