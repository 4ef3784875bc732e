/*
 * Makes the blocks for lessons, short films and talks opened by code, and arranges them into the
 * classroom page. The home page uses some of the same builders, so a change to them shows in both
 * places.
 */
import type { DecoratedPage } from '../../contract/records/decoratedPage'
import { films, type FilmName } from '../films'
import type { Tone } from '../pictures/colours'
import { banner } from '../pictures/scenes'
import type { Call } from '../serve'
import { listedClasses } from '../videoClasses/classes'
import { block, decorate, gap, title, type Draft } from './blocks'

/**
 * Classes are looked up in the caller's world; the classroom passes 0 for is_cat, other callers
 * get 1.
 */
export const lessons = ({ world }: Call, ids: number[], is_cat = 1) =>
  block('videoClass', { list: listedClasses(world, ids), is_cat, interval: 10 })

export const film = (name: FilmName) => block('video', { url: films[name].url, pic_url: films[name].cover, interval: 10 })

/** Codes of this invitation open its talk and no other. */
export const invitation = (invite_code_id: number, name: string, subtitle: string, tone: Tone): Draft => {
  const image = banner({ title: name, subtitle, action: '输入邀请码', tone, subject: 'doctor' }, 1404, 440)
  // The invitation's id stands beside the settings, not among them, and leaves type_id free for
  // decorate to number the block.
  return { ...block('inviteCode', { image, name, interval: 10, apply_ascription: 7 }), invite_code_id }
}

/**
 * The page is numbered 20, and its invitations 31 and 32 must stay distinct, as each names its own
 * talk.
 */
export const classroom = (call: Call): DecoratedPage =>
  decorate(
    20,
    '健康课堂',
    [
      title('先看一分钟', '动手就会'),
      film('bloodPressure'),
      film('water'),
      title('全部课程', '药师讲给你听'),
      lessons(call, [2, 3, 4, 1, 6, 5], 0),
      title('同行内训', '凭邀请码观看'),
      invitation(31, '慢病用药提醒', '药店同行内训 第一讲', 'indigo'),
      invitation(32, '夜间咨询应对', '药店同行内训 第二讲', 'slate'),
      gap(30),
    ],
    '#e9f1fb',
  )
