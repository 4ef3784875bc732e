/*
 * Walks one user through uploading a picture and signing up. A visitor may upload but not sign up,
 * and refusals differ: -1 without a login, 1 for anything else wrong.
 */
import { api } from '@sandbox/api'
import { expect, it } from 'vitest'
import { shopper } from './shopper'

const { sign_up, sign_up_info, upload_avatar } = api.activity
const PICTURE =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg=='

it('signs each user up for the festival once, with a picture that it has received', async () => {
  const visitor = shopper()
  expect((await visitor.post(upload_avatar, { image_source: 'data:text/html;base64,PGI+' })).code).toBe(1)
  const avatar = (await visitor.post(upload_avatar, { image_source: PICTURE })).data.avatar_url
  expect((await visitor.post(sign_up, { name: '林小满', avatar })).code).toBe(-1)

  const user = visitor.as(1001)
  expect((await user.post(sign_up, { name: '林小满', avatar: 'https://elsewhere.example/a.png' })).code).toBe(1)
  // The same question answers 0 while signing up is still open to the user and 1 afterwards.
  expect((await user.post(sign_up_info)).code).toBe(0)
  expect((await user.post(sign_up, { name: '林小满', avatar })).code).toBe(0)
  expect((await user.post(sign_up_info)).code).toBe(1)
  // Another name does not make it another person, as the account counts.
  expect((await user.post(sign_up, { name: '周大勇', avatar })).msg).toContain('已签到')
  // Only somebody who has signed up can win, and 1002 has not.
  expect(() => user.sandbox.levers.act('draw-festival-winner', { user_id: '1002' })).toThrow('没有签到')
})
