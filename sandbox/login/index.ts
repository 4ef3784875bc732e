/*
 * Logs users in by password, by code or by an outside account, and binds such an account to a
 * phone number. Each way yields a user or refuses, and logIn then does the same for all: it
 * follows the invitation, collects codes, opens the login and builds the reply. Logout, a change
 * of password and the agreements to sign are served beside it.
 */
import { api } from '../api'
import type { Domain } from '../domain'
import { collectCodes } from '../fCodes/codes'
import { followInvitation } from '../invitations/inviting'
import { act } from '../levers'
import { refuse, serve, type Call } from '../serve'
import { useCode } from '../sms/codes'
import { endLogin, openLogin } from '../users/sessions'
import { addUser, findUser, userOfMobile, type User } from '../users/user'
import { userRecord } from '../users/userRecord'
import { agreements, askForPromoterAgreement } from './agreements'
import { outsideAccount, ownerOf } from './outsideAccount'
import { resetPassword } from './resetPassword'

/** The kind of login shows in the fields that came. */
function whoLogsIn(call: Call): User {
  // An outside account is looked for first, so it decides even if a code came along.
  const { body } = call
  if (body.has('user_data')) return byOutsideAccount(call)
  return body.has('mobile_code') ? byCode(call) : byPassword(call)
}

function byCode({ world, body }: Call): User {
  const mobile = body.text('mobile')
  // Comes before the lookup, so a refusal here leaves no new user behind.
  useCode(world, mobile, body.text('mobile_code'))
  return userOfMobile(world, mobile) ?? addUser(world, { mobile })
}

function byPassword({ world, body }: Call): User {
  const account = body.text('mobile')
  // The field may also hold a nickname, which is tried only when no phone number matches.
  const user = userOfMobile(world, account) ?? findUser(world, ({ nickname }) => nickname === account)
  if (!user) refuse('当前账号不存在', 3)
  // A user without a password is refused outright; comparing alone could let an empty entry match.
  if (!user.password || user.password !== body.text('password')) refuse('账号或密码不正确')
  return user
}

function byOutsideAccount({ world, body }: Call): User {
  const user = ownerOf(world, outsideAccount(body.json('user_data', {})))
  // An unknown account and an owner without a number get the same answer; user_binding is the
  // route that takes the number.
  if (!user?.mobile) refuse('请绑定手机号', 2)
  return user
}

/** Gives an outside account its phone number; whoever holds the number holds the shop's account. */
function bindOutsideAccount(call: Call): User {
  const { world, body } = call
  const account = outsideAccount(body.json('user_data', {}))
  // Checked before byCode, so this refusal neither uses up the code nor creates a user.
  if (ownerOf(world, account)) refuse('该账号已绑定手机号，请直接登录')
  const user = byCode(call)
  // A user holds one identity per service, and an existing one is never overwritten here.
  if (user[account.service]) refuse('该手机号已绑定其他账号')
  user[account.service] = account.identity
  return user
}

function logIn({ world, body }: Call, user: User) {
  // A token that does not hold gives null, and the login goes on without an invitation.
  const invitation = followInvitation(world, user, body.text('invite_token'))
  collectCodes(world, user)
  return { ...userRecord(world, user, openLogin(world, user)), invitation }
}

export const login: Domain = {
  routes: [
    serve(api.passport.app_login, (call) => logIn(call, whoLogsIn(call))),
    serve(api.default.user_binding, (call) => logIn(call, bindOutsideAccount(call))),
    serve(api.passport.login_out, ({ world, token }) => {
      endLogin(world, token)
      return null
    }),
    serve(api.passport.change_password, resetPassword),
    serve(api.default.loginFlag, () => ({ flag: 1 })),
    serve(api.national_distribution.distribution_agreement, ({ world }) => agreements(world)),
  ],
  acts: [act('ask-for-promoter-agreement', '登录时签署推广员协议', askForPromoterAgreement)],
}
