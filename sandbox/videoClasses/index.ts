import { api } from '../api'
import type { Domain } from '../domain'
import { act } from '../levers'
import { pageOf } from '../paging'
import { guarded, serve, whole } from '../serve'
import { sendFreely } from '../sms/codes'
import { collectedClasses, findTalk, listedClasses, visit } from './classes'
import { addComment, commentsOn, deleteComment, ownComments } from './comments'
import { applyForCode, approve, openApplications, useInviteCode } from './invitations'

const COLLECT = '1'
const PAGE = 20

const done = (msg: string) => whole({ code: 0, msg, data: null })

export const videoClasses: Domain = {
  routes: [
    serve(api.video_class.get_detail, visit),
    serve(api.video_class.comments_list, commentsOn),
    guarded(api.video_class.me_comments_list, ownComments),
    guarded(api.video_class.add_comments, (call) => {
      addComment(call)
      return done('评论成功')
    }),
    guarded(api.video_class.delete_comments, (call) => {
      deleteComment(call)
      return done('删除成功')
    }),
    guarded(api.video_class.class_collection, (call) => {
      const { id } = findTalk(call)
      const collected = collectedClasses(call.world, call.user.id)
      const collects = call.body.text('collection_status') === COLLECT
      if (collects) collected.add(id)
      else collected.delete(id)
      return done(collects ? '收藏成功' : '已取消收藏')
    }),
    guarded(api.video_class.video_collection_list, ({ world, user, query }) =>
      pageOf(listedClasses(world, [...collectedClasses(world, user.id)].reverse()), query, PAGE),
    ),
    guarded(api.video_class.check_invite_code, useInviteCode),
    serve(api.default.get_sms_code, ({ world, query }) => {
      sendFreely(world, query.text('mobile'))
      return done('验证码已发送')
    }),
    guarded(api.default.invitation_code_apply, (call) => {
      applyForCode(call)
      return done('申请已提交')
    }),
  ],
  acts: [
    act('approve-invitation', '通过邀请码申请', (world, { application_id }) => approve(world, Number(application_id))),
  ],
  desk(app, world) {
    app.get('/invitations', (c) => c.json(openApplications(world)))
  },
}
