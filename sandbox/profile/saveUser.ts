/*
 * Changes a user's own profile from the fields present in the request body. saveUser picks the
 * matching entries of changes, refuses a request that has none, and runs them; each checks its
 * value before writing it.
 */
import { dayOf } from '../days'
import { refuse, type UserCall } from '../serve'
import { findUser } from '../users/user'

const NAME_LENGTH = { shortest: 2, longest: 12 }

/** By the field that the app sends. */
const changes: Record<string, (call: UserCall, value: string) => void> = {
  nickname({ world, user }, name) {
    const length = [...name].length
    if (length < NAME_LENGTH.shortest || length > NAME_LENGTH.longest) refuse('昵称长度为2～12个字符')
    if (/[<>&"\p{C}]/u.test(name)) refuse('昵称含有不支持的字符')
    // Users may log in by this name.
    if (findUser(world, (other) => other !== user && other.nickname === name)) refuse('该昵称已被使用，换一个试试')
    user.nickname = name
  },
  gender({ user }, sex) {
    if (sex !== '1' && sex !== '2' && sex !== '3') refuse('请选择性别')
    user.sex = Number(sex) as typeof user.sex
  },
  birthday({ user, now }, day) {
    // Both are year-month-day texts, so comparing them as text orders them by date.
    if (!isDay(day) || day > dayOf(now)) refuse('请选择正确的出生日期')
    user.birthday = day
  },
  head_portrait({ user, request }, address) {
    const { origin } = new URL(request.url)
    const picture = URL.canParse(address, origin) ? new URL(address, origin) : undefined
    // Resolving the address has already removed dot segments, so /uploads/../x fails the prefix
    // test.
    if (picture?.origin !== origin || !picture.pathname.startsWith('/uploads/')) refuse('头像无效，请重新上传')
    user.avatar_url = picture.pathname
  },
}

/**
 * Reading the date back catches days such as 02-30 that a parser may roll into March. The NaN test
 * must come first, because toISOString throws on an invalid date.
 */
const isDay = (text: string) =>
  /^\d{4}-\d{2}-\d{2}$/.test(text) && !Number.isNaN(Date.parse(text)) && new Date(text).toISOString().startsWith(text)

export function saveUser(call: UserCall) {
  const sent = Object.entries(changes).filter(([field]) => call.body.has(field))
  if (!sent.length) refuse('没有需要修改的内容')
  for (const [field, change] of sent) change(call, call.body.text(field))
  return null
}
