/*
 * Publishes pictures and films from the simulated phone and checks the works that the sandbox has
 * stored. The phone's prepared answers stand for what the user picks or refuses, so a test can
 * change them between two taps. Around the plain path the tests cover drafts, a closed album, an
 * answer that gets lost and a login that ends midway; in each of these, what was entered has to
 * survive or be given up at the right moment.
 */
import type { Route } from '@playwright/test'
import type { PhoneApp } from './phoneApp'
import { works } from '@sandbox/health/work'
import { expect, test } from './fixtures'

const ARTICLE = '/pages/healthScience/publishArticle/picturePublish'
const HEALTH = '/pages/healthScience/healthScience'
const DRAFTS = '/pages/writingCenter/drafts/drafts'

const album = ['湖边日落', '晒太阳的猫', '自拍', '早餐', '绿植', '药盒', '处方笺', '破损的包裹']
/**
 * Access to the photos is granted, and `answers` says what the phone returns when the app asks it
 * for something, such as the pictures chosen.
 */
const phone = (answers: object) => ({ permissions: { photos: 'granted' as const }, answers })

/**
 * A Map keeps the order of insertion, so the last value is the work added last.
 */
const newest = ({ sandbox }: PhoneApp) => [...works(sandbox.world).values()].at(-1)!

test('nine pictures are put in order, kept as a draft, found again, published and seen by others', async ({ app }) => {
  const { front, page } = app
  // The name has to begin with '图片' and a digit, which leaves out the button '添加图片'.
  const tiles = front.getByRole('button', { name: /^图片\d/ })
  // `evaluateAll` reads what is there at once and does not wait, so the number of tiles has to be
  // checked before this is called.
  const sources = () => tiles.locator('img').evaluateAll((images) => images.map((image) => (image as HTMLImageElement).src))
  await app.launch(HEALTH, { user: 1001, phone: phone({ pictures: album }) })
  await front.getByRole('button', { name: '发布作品' }).click()
  await front.getByRole('button', { name: '发图文' }).click()
  await expect(tiles).toHaveCount(8)
  // The album answered with eight pictures at first. Replacing the answer in the running page
  // makes the next choice a single one, and 8 + 1 = 9 is the number at which the button for adding
  // disappears.
  await page.evaluate(() => Object.assign(window.phone!.answers, { pictures: ['早餐'] }))
  // A second tap within a second counts as the same one.
  await page.waitForTimeout(1000)
  await front.getByRole('button', { name: '添加图片' }).click()
  await expect(tiles).toHaveCount(9)
  await expect(front.getByRole('button', { name: '添加图片' })).toBeHidden()

  const before = await sources()
  // Measured before the drag, because the finger's path is the distance between the two tiles:
  // from the first to the sixth.
  const [from, to] = [await tiles.first().boundingBox(), await tiles.nth(5).boundingBox()]
  await app.drag(tiles.first(), to!.x - from!.x, to!.y - from!.y, 700)
  // The two tiles change places and the others stay: 0 1 2 3 4 5 6 7 8 becomes 5 1 2 3 4 0 6 7 8.
  // Moving the first one along would have shifted the tiles in between.
  expect(await sources()).toEqual([before[5], ...before.slice(1, 5), before[0], ...before.slice(6)])
  await expect(front.getByRole('button', { name: '删除' })).toBeHidden()

  await front.getByPlaceholder('添加标题').fill('湖边的一天')
  await front.getByRole('button', { name: '存草稿' }).click()
  await front.getByRole('button', { name: '确认' }).click()
  await app.expectToast('保存成功')
  await app.expectPage(HEALTH)

  await app.visit(DRAFTS)
  await front.getByText('湖边的一天').click()
  await expect(tiles).toHaveCount(9)
  await front.getByRole('button', { name: '发布作品' }).click()
  // A draft may lack its description, a published work may not. The count of one also rules out a
  // hint that is shown twice.
  await expect(front.getByText('请完善信息')).toHaveCount(1)
  await front.getByPlaceholder('添加作品描述').fill('清晨出门，\n傍晚回家。')
  await front.getByRole('button', { name: '话题', exact: true }).click()
  // Typed with its '#', the beginning of a topic still has to find '戒掉熬夜'.
  await front.getByPlaceholder('添加话题').fill('#戒掉')
  await front.getByRole('button', { name: '戒掉熬夜' }).click()
  await front.getByRole('button', { name: '保存' }).click()
  await front.getByRole('button', { name: '发布作品' }).click()
  await app.expectToast('发布成功')
  // The draft was opened from this page, so publishing leads back here, where the draft must be
  // gone.
  await app.expectPage(DRAFTS)
  await expect(front.getByText('湖边的一天')).toBeHidden()

  await app.launch(HEALTH, { user: 1002 })
  await front.getByText('湖边的一天').click()
  await app.expectPage('/pages/healthScience/healthArticle/healthArticle')
  await expect(front.getByText('清晨出门，\n傍晚回家。')).toBeVisible()
  expect(newest(app).material).toHaveLength(9)
})

test('who keeps the album closed leaves by that answer only while he has entered nothing', async ({ app }) => {
  const { front, page } = app
  // The pause keeps the tap of the second call apart from that of the first.
  const refuse = async () => {
    await page.waitForTimeout(1000)
    await front.getByRole('button', { name: '添加图片' }).click()
    await front.getByRole('dialog').getByRole('button', { name: '取消' }).click()
  }
  await app.launch(HEALTH, { user: 1001, phone: { permissions: {}, answers: { permission: 'refuse' } } })
  await app.expectPage(HEALTH)
  // Visited from the health page, which is therefore where leaving the editor leads.
  await app.visit(`${ARTICLE}?type=picture`)
  await front.getByPlaceholder('添加标题').fill('湖边')
  // With a title entered, the refusal must not close the page, or the text would be lost. Once the
  // title is emptied, the same answer does leave.
  await refuse()
  await app.expectPage(ARTICLE)
  await front.getByPlaceholder('添加标题').fill('')
  await refuse()
  await app.expectPage(HEALTH)
})

test('a film is published once with its first frame, a goods and for friends only, though the first answer got lost', async ({ app }) => {
  const { front, page } = app
  app.allowTrouble(/ERR_FAILED/)
  await app.launch('/pages/user/user', { user: 1001, phone: phone({ film: '湖边日落' }) })
  await app.expectPage('/pages/user/user')
  // Counted before publishing, so that one more at the end proves that the repeated attempt did
  // not store a second work.
  const before = works(app.sandbox.world).size
  await app.visit(`${ARTICLE}?type=video`)
  await front.getByPlaceholder('添加标题').fill('湖边')
  await front.getByPlaceholder('添加作品描述').fill('日落')
  await front.getByRole('button', { name: '推荐商品' }).click()
  await front.getByRole('searchbox').fill('感冒')
  await front.getByRole('searchbox').press('Enter')
  await front.getByRole('button', { name: '添加' }).first().click()
  await app.expectPage(ARTICLE)
  await front.getByRole('button', { name: '权限设置' }).click()
  await front.getByRole('button', { name: '朋友 · 互相关注朋友可见' }).click()
  const loseAnswer = async (route: Route) => {
    await route.fetch()
    await route.abort()
  }
  // Only the first request loses its answer; the second tap gets through.
  await page.route('**/save-works?*', loseAnswer, { times: 1 })
  await front.getByRole('button', { name: '发布作品' }).click()
  await app.answer(/请求失败/, '确定')
  await front.getByRole('button', { name: '发布作品' }).click()
  await app.expectToast('发布成功')
  await app.expectPage('/pages/user/user')
  const { hasFilm, cover, privacy, goodsId } = newest(app)
  expect(works(app.sandbox.world).size).toBe(before + 1)
  // 1 is the value stored for the choice of friends only. The cover's address begins with
  // /uploads, so the frame has reached the server and is not just a picture held on the phone.
  expect([hasFilm, privacy, goodsId > 0, cover?.address]).toEqual([true, 1, true, expect.stringMatching(/^\/uploads/)])
})

test('whose login has ended logs in at the end, and his pictures follow', async ({ app }) => {
  const { front, sandbox } = app
  await app.launch(HEALTH, { user: 1001, phone: phone({ pictures: ['早餐', '绿植'], weixin: 'wx-lin' }) })
  await front.getByRole('button', { name: '发布作品' }).click()
  // The login ends after the menu is open and before the pictures are chosen, so both uploads fail
  // while the editor itself still works.
  sandbox.levers.endLogin(1001)
  await front.getByRole('button', { name: '发图文' }).click()
  await expect(front.getByText('上传失败')).toHaveCount(2)
  await front.getByPlaceholder('添加标题').fill('早餐')
  await front.getByPlaceholder('添加作品描述').fill('慢慢吃')
  await front.getByRole('button', { name: '发布作品' }).click()
  await app.expectPage('/pages/login/login')
  await front.getByRole('checkbox', { name: '同意协议' }).click()
  await front.getByRole('button', { name: '微信登录' }).click()
  // The login returns to the same editor. Nothing is entered or picked again below, so title,
  // description and pictures must have been kept, and the two failed uploads made good before the
  // work is stored.
  await app.expectPage(ARTICLE)
  await front.getByRole('button', { name: '发布作品' }).click()
  await app.expectToast('发布成功')
  expect(newest(app).material).toHaveLength(2)
})
