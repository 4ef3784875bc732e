/*
 * Walks through what a user keeps in the app: reviews, favourites, browsing history, feedback and
 * the set meals of goods. Lists are changed by gestures on the phone, and the result is looked for
 * in a second place, such as a counter on the user's page, the goods page or the sandbox's own
 * records. The counts rest on what the sandbox holds at the start, and within a test they build on
 * one another. A change to that data or to the order of steps therefore shifts the numbers further
 * down.
 */
import { api } from '@sandbox/api'
import { favouriteGoods } from '@sandbox/favourites'
import { feedback } from '@sandbox/help'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const ME = '/pages/user/user'
const LIN = 1001
const MONITOR = 5001

const tap = ({ front }: PhoneApp, name: string | RegExp) => front.getByRole('button', { name }).first().click()
/**
 * Permission is granted beforehand, so no question about it interrupts the choice of pictures. The
 * feedback test leaves it out on purpose of its own steps and answers the dialog by hand.
 */
const album = (...pictures: string[]) => ({ answers: { permission: 'allow' as const, pictures } })

test('a review with photos stands first on the goods page, and its order is done with', async ({ app }) => {
  const { front, page } = app
  await app.launch('/pages/order/order?status=3', { user: '林小满', phone: album('早餐') })
  const order = front.locator('.order').filter({ hasText: '上臂式电子血压计' })
  await order.getByRole('button', { name: '评价' }).click()
  await app.expectPage('/pages/evaluate/evaluate')

  // The groups stand in the order of the goods bought, the monitor first. With just the monitor
  // rated, the form refuses to be sent.
  const [monitor, strips] = [0, 1].map((place) => front.getByRole('group').nth(place))
  await monitor!.getByRole('button', { name: '5星' }).click()
  await tap(app, '提交评价')
  await app.expectToast('请为每件商品打分')
  await strips!.getByRole('button', { name: '3星' }).click()
  await front.getByLabel(/血压计.*的评价/).fill('爸爸自己就会量')
  await tap(app, '添加照片')
  await expect(front.getByAltText('照片1')).toBeVisible()

  // The review arrives, its answer does not.
  app.allowTrouble(/Failed to load resource/)
  // There is no limit on the number of times, so a repeated submission would lose its answer too.
  // The page must find out in another way that the review exists, and then say that the order has
  // been reviewed.
  await page.route(({ pathname }) => pathname === api.order.comment, async (route) => {
    await route.fetch()
    await route.abort()
  })
  await tap(app, '提交评价')
  await app.answer('请检查网络设置', '确定')
  await expect(front.getByText('您已经评价过这个订单')).toBeVisible()
  await tap(app, '返回')
  await app.expectPage('/pages/order/order')
  await expect(order).toBeVisible()
  await expect(order.getByRole('button', { name: '评价' })).toHaveCount(0)

  await app.visit(`/pages/goods/goods?id=${MONITOR}`)
  await tap(app, /^有图/)
  await app.expectPage('/pages/comment/comment')
  await expect(front.getByRole('tab', { name: /^有图/ })).toHaveAttribute('aria-selected', 'true')
  const first = front.getByRole('article').first()
  await expect(first).toContainText('爸爸自己就会量')
  const photo = first.locator('img').last()
  // The address under /uploads/ shows that the picture comes from the server and not from the
  // phone's album.
  await expect(photo).toHaveAttribute('src', /^\/uploads\//)
  // naturalWidth is 0 until the picture has loaded and stays so if it cannot be read, so a src
  // alone would prove too little.
  await expect.poll(() => photo.evaluate((picture: HTMLImageElement) => picture.naturalWidth)).toBeGreaterThan(100)
})

test('favourites are looked at and given up', async ({ app }) => {
  const { front, sandbox } = app
  await app.launch(ME, { user: '林小满' })
  const count = (name: RegExp) => front.getByRole('button', { name })
  await expect(count(/^商品收藏\s*7/)).toBeVisible()
  await tap(app, /^商品收藏/)
  const goods = front.getByRole('listitem').filter({ hasText: '感冒灵颗粒' })
  // Dragging the row to the left brings out its 取消 button.
  await app.drag(goods, -120, 0)
  await goods.getByRole('button', { name: '取消' }).click()
  await expect(goods).toHaveCount(0)
  // Here 1001 is the goods; that the user has the same number is chance.
  expect(favouriteGoods(sandbox.world, LIN).has(1001)).toBe(false)
  await front.getByText('枇杷润喉糖').click()
  await app.expectToast('商品已失效')

  await front.getByRole('tab', { name: '健康百科' }).click()
  await expect(front.getByRole('listitem')).toHaveCount(3)
  await front.getByRole('tab', { name: '视频课堂' }).click()
  const talk = front.getByRole('listitem').filter({ hasText: '八段锦' })
  await expect(talk).toContainText('查看回放')
  await app.drag(talk, -120, 0)
  await talk.getByRole('button', { name: '取消' }).click()
  await expect(talk).toHaveCount(0)
  // The second talk is given up on its own page instead of in the list. On return the list must
  // already be without it, which leaves two.
  await front.getByText('在家量血压').click()
  await app.expectPage('/pages/Internal/videoClassDetail/classDetail')
  await front.getByRole('button', { name: /收藏/ }).click()
  await app.expectToast('已取消收藏')
  await app.page.goBack()
  await expect(front.getByRole('listitem')).toHaveCount(2)

  // exact keeps 店铺 apart from 线下店铺, which contains it.
  await front.getByRole('tab', { name: '店铺', exact: true }).click()
  await front.getByRole('tab', { name: '线下店铺' }).click()
  const store = front.getByRole('listitem').first()
  await app.drag(store, -120, 0)
  await store.getByRole('button', { name: '取消' }).click()
  await expect(front.getByRole('listitem')).toHaveCount(1)
  await app.page.goBack()
  // Of the goods one was given up, 7 − 1 = 6; the failed look at the expired one changes nothing.
  // The 4 shops agree with the 3 listed next and the 1 offline shop left above.
  await expect(count(/^商品收藏\s*6/)).toBeVisible()
  await tap(app, /^关注店铺\s*4/)
  await expect(front.getByRole('listitem')).toHaveCount(3)
})

test('the browsing history opens goods, loses one and is cleared', async ({ app }) => {
  const { front } = app
  await app.launch(ME, { user: '林小满' })
  await tap(app, /^浏览足迹/)
  await app.expectPage('/pages/browsingHistory/browsingHistory')
  const rows = front.getByRole('listitem')
  await expect(rows).toHaveCount(7)
  await app.drag(rows.nth(1), -120, 0)
  // rows.nth(1) is looked up anew at each use: after the deletion it would mean the row that moved
  // up.
  await rows.nth(1).getByRole('button', { name: '删除' }).click()
  await expect(rows).toHaveCount(6)

  // A row that has been dragged open must still lead to its goods when its heading is tapped.
  await app.drag(rows.first(), -120, 0)
  await rows.first().getByRole('heading').click()
  await app.expectPage('/pages/goods/goods')
  await app.page.goBack()

  await tap(app, '清除记录')
  await app.answer('确定清除浏览记录？', '取消')
  await expect(rows).toHaveCount(6)
  await tap(app, '清除记录')
  await app.answer('确定清除浏览记录？', '确定')
  await expect(rows).toHaveCount(0)
})

test('an answer is looked up, and feedback sent with a picture', async ({ app }) => {
  const { front, sandbox } = app
  await app.launch(ME, { user: '林小满', phone: { answers: { pictures: ['药盒', '早餐'] } } })
  await tap(app, '帮助反馈')
  await tap(app, '售后退款')
  await tap(app, '退款多久能到账？')
  await expect(front.getByRole('heading', { name: '退款多久能到账？' })).toBeVisible()
  await expect(front).toContainText('1至3个工作日')
  await app.page.goBack()
  await tap(app, /^留言反馈/)

  await tap(app, '页面异常')
  await front.getByLabel('详细描述').fill('加微信领药')
  await tap(app, '添加图片')
  await expect(front.getByText('存储权限使用说明')).toBeVisible()
  // The phone was given no answer about permission, so the explanation and the question both
  // appear, and the explanation must vanish once the pictures are in.
  await app.page.getByRole('dialog').getByRole('button', { name: /允许/ }).first().click()
  await expect(front.getByAltText(/^照片/)).toHaveCount(2)
  await expect(front.getByText('存储权限使用说明')).toBeHidden()
  await tap(app, '删除照片2')
  await tap(app, '提交留言')
  await app.expectToast('内容含有敏感词，请修改后再提交')
  // Only the text is entered again: the tag and the remaining picture must have survived the
  // refusal.
  await front.getByLabel('详细描述').fill('首页打不开')
  await tap(app, '提交留言')
  await app.expectPage('/promotion/new_features/helpFeedback/index/index')
  // toEqual on the whole list also shows that the refused text was not stored, and that of the two
  // pictures the deleted one was not sent.
  expect(feedback(sandbox.world)).toEqual([
    { userId: LIN, tag: 2, content: '首页打不开', phone: '', pictures: [expect.stringMatching(/^\/uploads\//)] },
  ])
})

test('all set meals of a goods are shown, and one is bought as a whole', async ({ app }) => {
  const { front } = app
  await app.launch('/pages/goods/goods?id=1001', { user: '周大勇' })
  await front.locator('section').filter({ hasText: '优惠套餐' }).last().getByRole('button', { name: '查看更多' }).click()
  await app.expectPage('/pages/seasonPass/seasonPass')
  await expect(front.getByRole('article')).toHaveCount(3)
  await front.getByRole('article').filter({ hasText: '家庭小药箱' }).getByRole('button', { name: '加入购物车' }).click()
  await app.expectToast('加入购物车成功')
  // The parameter is JSON that breaks off, so it cannot be parsed. The page must then say that
  // there are no set meals instead of failing.
  await app.visit('/pages/seasonPass/seasonPass?goods_parts=[{')
  await expect(front.getByText('没有找到优惠套餐')).toBeVisible()
})
