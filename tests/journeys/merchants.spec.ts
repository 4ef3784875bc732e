/*
 * Takes a user from the application for a shop to the open shop, and checks where the shop's pages
 * send those who need no application or have no login. The user fills in the form on the phone,
 * while the staff's decisions are made straight on the server through staff. An open page does not
 * learn of them by itself here, so the test goes back and enters again after each decision.
 */
import { api } from '@sandbox/api'
import { expect, test } from './fixtures'

test('a user applies for a shop, is refused, corrects one picture, pays the deposit and finds his shop open', async ({ app }) => {
  const { front, page, sandbox } = app
  // One picture serves for the uploads, and place supplies the address that the form fills in by
  // itself. as const keeps the type at 'allow' rather than string.
  const answers = { permission: 'allow' as const, pictures: ['自拍'], place: '澄桥花苑' }
  const tap = (name: string | RegExp) => front.getByRole('button', { name }).first().click()
  // Waits for the picture to appear, so that the next step does not run ahead of the upload.
  const upload = async (name: string) => {
    await tap(`上传${name}`)
    await expect(front.getByRole('img', { name })).toBeVisible()
  }
  const staff = (act: string) => sandbox.levers.act(act, { user_id: '1001' })
  const enter = async () => {
    await tap('我的店铺')
    await app.expectPage('/pages/mch/apply/apply')
  }
  await app.launch('/pages/user/user', { user: '林小满', phone: { answers } })
  await enter()

  await tap('立即申请')
  await app.answer('请输入联系人', '确定')
  const texts = { 联系人: '林小满', 联系电话: '13800001001', 店铺名称: '小满好物', 客服电话: '0571-88880000' }
  for (const [label, text] of Object.entries(texts)) await front.getByLabel(label, { exact: true }).fill(text)
  await front.getByLabel('所在地区').click()
  await expect(front.getByLabel('详细地址')).toHaveValue(/澄桥花苑/)
  await upload('营业执照')
  await tap(/经营类目/)
  await tap('确认')
  await upload('药品经营许可证')
  // A second tap within a second would count as a slip of the finger.
  await page.waitForTimeout(1000)
  await upload('执业药师注册证')
  await tap('企业')
  await tap('立即申请')
  await app.answer('请选择配送方式', '确定')
  await tap('快递')
  await tap('立即申请')
  await expect(front.getByText('申请正在审核中，请耐心等候')).toBeVisible()

  staff('refuse-merchant')
  await page.goBack()
  await enter()
  // The form comes back with what was entered before: replacing the one picture is enough for it
  // to be accepted.
  await tap('再次申请')
  await tap('删除营业执照')
  await tap('立即申请')
  await app.answer('请上传营业执照', '确定')
  await upload('营业执照')
  await tap('立即申请')
  // exact is needed, since the longer notice 申请正在审核中 contains the same words.
  await expect(front.getByText('审核中', { exact: true })).toBeVisible()

  staff('approve-merchant')
  await page.goBack()
  await enter()
  await expect(front.getByText('审核已通过，需缴纳保证金2000.00元')).toBeVisible()
  await tap('缴纳')
  await app.settlePayment('cancelled')
  await app.answer('支付未完成', '确定')
  await tap('缴纳')
  await app.settlePayment('paid')
  await app.answer('支付完成', '确定')
  await app.expectPage('/pages/user/user')

  // enter would fail here, because it expects the application page; the same button now leads to
  // the shop.
  await tap('我的店铺')
  await app.expectPage('/pages/mch/myshop/myshop')
  await tap('二维码')
  await expect(front.getByText('小满好物')).toBeVisible()
  await tap('保存图片')
  await app.expectToast('店铺二维码保存成功')
})

test('whoever has paid the deposit already is led to his shop, and whoever is not logged in to the login', async ({ app }) => {
  const { front } = app
  await app.launch('/pages/mch/apply/apply?iShow=2&mch_type=1', { user: '云岫本草' })
  await front.getByRole('button', { name: '缴纳' }).click()
  await app.answer('保证金已缴纳，无需重复支付', '确定')
  await app.expectPage('/pages/mch/myshop/myshop')
  await expect(front.getByText('今日访客')).toBeVisible()

  // A server that breaks down sends nobody to apply for the shop that he has.
  app.allowTrouble(/500/)
  // The page gets this reply without the server being asked. times: 1 lets 重新加载 reach the real
  // server.
  await app.page.route(`**${api.shop.myshop}*`, (route) => route.fulfill({ status: 500, json: { code: 1, msg: '系统繁忙' } }), { times: 1 })
  await app.launch('/pages/mch/myshop/myshop?mch_type=1', { user: '云岫本草' })
  await expect(front.getByText('系统繁忙')).toBeVisible()
  await front.getByRole('button', { name: '重新加载' }).click()
  await expect(front.getByText('今日访客')).toBeVisible()

  app.sandbox.levers.endLogin(2009)
  await app.visit('/pages/mch/myshop/myshop?mch_type=1')
  await app.expectPage('/pages/login/login')
})
