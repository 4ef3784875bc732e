/*
 * Checks what the user API takes into a profile and what it tells of it afterwards. Requests go
 * through `shopper`, which logs a user in to a sandbox made for that test. Refused changes are
 * judged by the profile read before and after them, accepted ones by reading them back as the
 * owner, as another user and as a visitor.
 */
import { api } from '@sandbox/api'
import { interestsOf } from '@sandbox/interests'
import { expect, test } from 'vitest'
import { shopper } from './shopper'

const { user_index, user_save } = api.user

test.each([
  [{ nickname: '满' }, '昵称长度为2～12个字符'],
  [{ nickname: '周大勇' }, '该昵称已被使用，换一个试试'],
  [{ nickname: '<b>满</b>' }, '昵称含有不支持的字符'],
  [{ gender: 4 }, '请选择性别'],
  [{ birthday: '1992-02-30' }, '请选择正确的出生日期'],
  [{ birthday: '2999-01-01' }, '请选择正确的出生日期'],
  [{ head_portrait: 'https://elsewhere.example/uploads/1.jpg' }, '头像无效，请重新上传'],
])('a profile does not take %o', async (change, msg) => {
  const { get, post } = shopper(1001)
  // The whole profile is compared, so a refusal that had still written something would be noticed
  // despite its right message.
  const before = (await get(user_index)).data
  expect(await post(user_save, change)).toMatchObject({ code: 1, msg })
  expect((await get(user_index)).data).toEqual(before)
})

test('what a user tells of himself is his alone', async () => {
  const me = shopper(1001)
  const changes = { nickname: '小满', gender: 3, birthday: '1992-05-22', head_portrait: '/uploads/100001.jpg' }
  expect((await me.post(user_save, changes)).code).toBe(0)
  // The picture goes in as `head_portrait` and comes out as `avatar_url`.
  const told = { nickname: '小满', gender: 3, birthday: '1992-05-22', avatar_url: '/uploads/100001.jpg' }
  expect((await me.get(user_index)).data.user_info).toMatchObject(told)
  expect((await me.as(1002).get(user_index)).data.user_info.nickname).toBe('周大勇')
  expect((await shopper().get(user_index)).code).toBe(-1)
})

test('interests are kept in their order, and nobody is asked twice', async () => {
  const me = shopper(1001)
  expect((await me.post(api.interest.hobby_add, { hobby_data: [99] })).code).toBe(1)
  expect((await me.post(api.interest.hobby_add, { hobby_data: [5, 2] })).code).toBe(0)
  // Sent as 5, 2 and kept as 2, 5: the order of the request does not count.
  expect(interestsOf(me.world, 1001).ids).toEqual([2, 5])
  expect((await me.get(user_index)).data.user_info).toMatchObject({ is_hobby: 1, is_choice_hobby: 1 })
})
