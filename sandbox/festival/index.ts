/*
 * Runs the festival sign-up and its draw. A user first uploads an avatar, then signs up with the
 * address he got back, which makes him an entrant in the world's map. The desk lists the entrants
 * and offers the draw for those who have not won; drawing marks the entrant and texts him a
 * pick-up card.
 */
import { api } from '../api'
import type { Domain } from '../domain'
import { issuePickUpCard } from '../giftCards/cards'
import { act } from '../levers'
import { guarded, refuse, serve, whole } from '../serve'
import { sendText } from '../sms/codes'
import { keepPicture, keptMedium } from '../uploads'
import { slice, type World } from '../world'

interface Entrant {
  userId: number
  name: string
  avatar: string
  mobile: string
  hasWon?: boolean
}

const entrants = slice(() => new Map<number, Entrant>())

const SIGNED_UP = 1

/** A picture as a data URL. */
function fileIn(text: string) {
  // For data:image/png;base64,… the type is image/png and the file is named avatar.png. The s flag
  // lets the content run over several lines.
  const [, type = '', content = ''] = /^data:(image\/[\w+.-]+);base64,(.+)$/s.exec(text) ?? refuse('图片无法读取，请换一张')
  return new File([Buffer.from(content, 'base64')], `avatar.${type.slice('image/'.length)}`, { type })
}

/** The winner learns by SMS, which holds the secret of his pick-up card. */
function drawWinner(world: World, userId: number) {
  const entrant = entrants(world).get(userId) ?? refuse('该用户没有签到')
  // All refusals come before hasWon is set, so a refused draw leaves the entrant as he was and
  // issues no card.
  if (!entrant.mobile) refuse('该用户没有绑定手机号')
  if (entrant.hasWon) refuse('该用户已中奖')
  entrant.hasWon = true
  sendText(world, entrant.mobile, issuePickUpCard(world))
}

const draw = act('draw-festival-winner', '抽中', (world, { user_id }) => drawWinner(world, Number(user_id)))

export const festival: Domain = {
  routes: [
    serve(api.activity.sign_up_info, ({ world, user }) =>
      whole({ code: user && entrants(world).has(user.id) ? SIGNED_UP : 0, data: null }),
    ),
    serve(api.activity.upload_avatar, async ({ world, body }) => ({
      avatar_url: (await keepPicture(world, fileIn(body.text('image_source')))).address,
    })),
    guarded(api.activity.sign_up, ({ world, user, body }) => {
      if (entrants(world).has(user.id)) refuse('您已签到，请勿重复提交')
      const [name, avatar] = [body.text('name'), body.text('avatar')]
      if (!name) refuse('请输入真实姓名')
      // The avatar must be a picture that this world has kept, not just any address.
      if (!keptMedium(world, avatar)) refuse('请重新上传头像')
      // The number is copied here, and the draw texts this copy.
      entrants(world).set(user.id, { userId: user.id, name, avatar, mobile: user.mobile })
      return null
    }),
  ],
  acts: [draw],
  desk(app, world) {
    app.get('/festival', (c) =>
      c.json(
        [...entrants(world).values()].map(({ userId, name, mobile, hasWon }) => ({
          fields: { user_id: String(userId) },
          subject: name,
          detail: hasWon ? '战士节抽奖 · 已中奖' : `战士节抽奖 · ${mobile || '未绑定手机'}`,
          acts: hasWon ? [] : [{ name: draw.name, title: draw.title }],
        })),
      ),
    )
  },
}
