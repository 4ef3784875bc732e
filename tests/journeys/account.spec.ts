/*
 * Drives the profile, message and interest pages as one sandbox user, from launch through taps to
 * what the screens show afterwards. The steps of a test build on each other, so a changed name or
 * a cleared badge is what the next lookup relies on. The first and last tests also read the
 * sandbox's world for user 1001, which ties the screen to what was really stored.
 */
import { interestsOf } from '@sandbox/interests'
import { users } from '@sandbox/users/user'
import { expect, test } from './fixtures'

const SETTINGS = '/pages/user/setUp/setUp'

test('a user changes his name, birthday and picture, and the settings show it', async ({ app }) => {
  const { front, page, sandbox } = app
  await app.launch(SETTINGS, { user: '林小满', phone: { answers: { permission: 'allow', pictures: ['自拍'] } } })
  await front.getByRole('button', { name: '林小满' }).click()
  await app.expectPage('/pages/user/userInfo/userInfo')

  await front.getByRole('button', { name: /^昵称/ }).click()
  // One sign is just below the lower limit of two. The field must still be there after the
  // refusal, as the next fill uses it.
  await front.getByLabel('昵称', { exact: true }).fill('满')
  await front.getByRole('button', { name: '确定' }).click()
  await app.expectToast('昵称长度为2～12个字符')
  await front.getByLabel('昵称', { exact: true }).fill('小满满')
  await front.getByRole('button', { name: '确定' }).click()
  await expect(front.getByRole('button', { name: /^昵称/ })).toContainText('小满满')

  await front.getByRole('button', { name: /^出生日期/ }).click()
  // Only the year is tapped, so 05-21 in the expected date is what the picker already held.
  await front.getByText('1993').click()
  await front.getByRole('button', { name: '确认' }).click()
  await expect(front.getByRole('button', { name: /^出生日期/ })).toContainText('1993-05-21')

  await front.getByRole('button', { name: /^更换头像/ }).click()
  await expect(front.getByText('存储权限使用说明')).toBeVisible()
  await expect(front.locator('img').first()).toHaveAttribute('src', /uploads/)
  await expect(front.getByText('存储权限使用说明')).toBeHidden()

  await app.settle()
  await page.goBack()
  await app.expectPage(SETTINGS)
  await expect(front.getByRole('button', { name: '小满满' })).toBeVisible()
  // The stored address is read once, when this line runs, so the upload must have reached the
  // user's record by then.
  await expect(front.locator('img').first()).toHaveAttribute('src', users(sandbox.world).get(1001)!.avatar_url)
})

test('messages count as read once they are opened, and all at a tap', async ({ app }) => {
  const { front, page } = app
  await app.launch('/pages/message/message', { user: '林小满' })
  const entry = (text: string) => front.getByRole('button', { name: text })
  const badge = (text: string) => entry(text).locator('b')
  await expect(badge('降温了')).toHaveText('3')
  await entry('降温了').click()
  await app.expectPage('/pages/message/systemMessage/systemMessage')
  await expect(front.getByRole('button')).toHaveCount(11)
  await front.getByText('隐私政策更新').scrollIntoViewIfNeeded()
  await expect(front.getByText('账户安全提醒')).toBeAttached()

  await page.goBack()
  // The badge has to disappear, not show 0, while the other entry keeps its 4.
  await expect(badge('降温了')).toHaveCount(0)
  await expect(badge('互动消息')).toHaveText('4')
  await entry('清除未读').click()
  await app.expectToast('已全部标记为已读')
  await expect(badge('互动消息')).toHaveCount(0)
  await entry('清除未读').click()
  await app.expectToast('暂无未读消息')
})

test('interests are chosen before the way on is open', async ({ app }) => {
  await app.launch('/pages/interest/interest', { user: '林小满' })
  const choice = (name: string) => app.front.getByRole('button', { name })
  // Two taps choose and take back, which must leave nothing chosen. The third tap below chooses it
  // again.
  await choice('睡眠减压').click()
  await choice('睡眠减压').click()
  await expect(choice('下一步')).toBeDisabled()
  await choice('睡眠减压').click()
  await choice('母婴健康').click()
  await choice('下一步').click()
  await app.expectPage('/pages/index/index')
  expect(interestsOf(app.sandbox.world, 1001).ids).toEqual([2, 7])
})
