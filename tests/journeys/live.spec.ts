/*
 * Watches a live room as a buyer and runs one as an anchor. The first test moves between the
 * hosted room, the shop's pages and the small window that keeps playing. The second goes through
 * application, acceptance, room, sale and withdrawal; it changes users by launching the app anew,
 * while the sandbox's world keeps what each has done, so its three parts build on each other.
 */
import { sentCodes } from '@sandbox/sms/codes'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

/**
 * Names match in part and the first hit is taken, so a short name may also find a longer one that
 * stands earlier on the page.
 */
const tap = ({ front }: PhoneApp, name: string | RegExp) => front.getByRole('button', { name }).first().click()

test('a live room sells, plays on in a small window over another page, and is come back to', async ({ app }) => {
  const { front, page } = app
  await app.launch('/pages/index/index', { user: '林小满' })
  const room = front.frameLocator('iframe')
  // Sought in the whole page rather than in the front one, since the window stays while the pages
  // below it change.
  const small = page.getByRole('complementary', { name: '小窗播放' })
  await front.getByText('霁禾直播间').scrollIntoViewIfNeeded()
  await front.getByRole('button', { name: '跟练二十分钟' }).click()
  await app.expectPage('/pages/lumoraWebview/hsLive')
  await room.getByLabel('说点什么').fill('一起练')
  await room.getByLabel('说点什么').press('Enter')
  await expect(room.getByText('一起练')).toBeVisible()
  await room.getByRole('button', { name: '直播好物' }).click()
  await room.getByRole('button', { name: /去抢购/ }).first().click()

  await app.expectPage('/pages/goods/goods')
  await expect(small).toBeVisible()
  // What is covered must not be heard beside the window.
  await expect(page.locator('.page-frame--covered iframe')).toHaveCount(0)
  await small.getByRole('button', { name: '回到直播间' }).click()
  await app.expectPage('/pages/lumoraWebview/hsLive')
  // Room and window never show together: the window goes as soon as the room is back in front.
  await expect(small).toBeHidden()
  await expect(room.getByRole('button', { name: '直播好物' })).toBeVisible()

  await page.goBack()
  await app.expectPage('/pages/index/index')
  // Leaving the room by the back key also leaves the window playing, as going on to the goods did.
  await small.getByRole('button', { name: '回到直播间' }).click()
  await app.expectPage('/pages/lumoraWebview/hsLive')
  // This time the window itself is closed, which ends the playing for good.
  await page.goBack()
  await small.getByRole('button', { name: '关闭小窗' }).click()
  await expect(small).toBeHidden()
})

test('an anchor applies, sells in his room and withdraws what he has earned', async ({ app }) => {
  const { front, sandbox } = app
  const answers = { permission: 'allow' as const, pictures: ['自拍'] }
  await app.launch('/pages/live/live', { user: '周大勇', phone: { answers } })
  await tap(app, '我的主播主页')
  await tap(app, '申请直播')
  await tap(app, /主播类型/)
  await front.getByRole('button', { name: '确认' }).click()
  // Labels and texts of the form, filled in the order written here. Exact labels keep one field
  // from being taken for another.
  for (const [label, text] of Object.entries({ 主播昵称: '老周聊血压', 真实姓名: '周大勇', 身份证号: '330199196811020314', 手机号: '13800001002' })) {
    await front.getByLabel(label, { exact: true }).fill(text)
  }
  await tap(app, /添加照片|上传人像面/)
  await tap(app, '获取验证码')
  await expect.poll(() => sentCodes(sandbox.world).length).toBe(1)
  // A single code has been sent in this world, as the line before made sure.
  await front.getByLabel('验证码', { exact: true }).fill(sentCodes(sandbox.world)[0]!.code)
  await tap(app, '提交申请')
  await expect(front.getByText('正在审核')).toBeVisible()
  // Plays the part of the shop's staff. The page does not learn of it by itself, hence the tap on
  // 刷新.
  sandbox.levers.act('accept-anchor', { user_id: '1002' })
  await tap(app, '刷新')

  await tap(app, '商品库')
  await front.getByRole('searchbox').fill('血压计')
  await tap(app, '搜索')
  await tap(app, /上臂式电子血压计/)
  await tap(app, '添加到我的商品库')
  await app.expectToast('已添加到我的商品库')
  await app.page.goBack()

  await tap(app, '创建直播间')
  await front.getByLabel('直播标题').fill('血压怎么量')
  await tap(app, /直播分类/)
  await front.getByRole('button', { name: '确认' }).click()
  await tap(app, /下一步/)
  await tap(app, /直播商品/)
  await tap(app, /上臂式电子血压计/)
  // The count in the name confirms that exactly one article was chosen.
  await tap(app, '确认导入（1）')
  await tap(app, '开始直播')
  await expect(front.getByText('直播中')).toBeVisible()

  // Another user enters the same world and finds the room just opened.
  await app.launch('/pages/live/liveList/liveList', { user: '林小满' })
  await front.getByRole('heading', { name: '血压怎么量' }).click()
  await app.expectPage('/pages/live/room')
  await tap(app, '直播商品')
  await tap(app, /上臂式电子血压计/)
  await app.expectPage('/pages/goods/goods')
  const buy = front.getByRole('toolbar', { name: '购买' }).getByRole('button', { name: '立即购买', exact: true })
  await buy.click()
  // The order page comes after the second tap. The locator is looked up again for it, so it finds
  // the button even if the toolbar was drawn anew.
  await buy.click()
  await app.expectPage('/pages/confirmOrder/confirmOrder')
  await tap(app, '立即支付')
  await app.settlePayment('paid')
  await app.expectToast('订单支付成功')

  // Back to the anchor, whose commission comes from the purchase just paid.
  await app.launch('/pages/live/licuser/licuser', { user: '周大勇' })
  await tap(app, /可提现佣金/)
  await expect(front.getByText('已入账')).toBeVisible()
  await tap(app, '提现')
  await app.expectPage('/pages/live/withdraw/withdraw')
  await tap(app, '全部')
  await tap(app, '余额')
  await tap(app, '提交')
  await app.expectPage('/pages/live/particular/particular')
  await expect(front.getByText('已转入余额')).toBeVisible()
  // The whole amount was withdrawn to the balance, so nothing may be left.
  await expect(front.getByText('￥0.00')).toBeVisible()
})
