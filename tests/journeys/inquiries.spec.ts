/*
 * Plays the online consultation from the first complaint to the paid prescription, with requests
 * that fail on the way. The patient talks to the guide, picks or registers who is ill, and is
 * handed over to the doctor on the hospital's page in an iframe; the purchase there leads to the
 * order page of the app. The helpers follow that path and each begins by waiting for what the step
 * before has to bring, so they work only in this order. The last test replaces the hospital by a
 * small page that prints its own permissions.
 */
import { api } from '@sandbox/api'
import { expect, test } from './fixtures'
import type { PhoneApp } from './phoneApp'

const GUIDE = '/pages/onlineConsult/doctorVisit/doctorVisit'
/**
 * Without `as const` the answer would widen to string and no longer fit a narrower option type.
 */
const allowed = { answers: { permission: 'allow' as const } }

/**
 * Exact names matter here: 无 or 确认 would otherwise also match longer names that contain them.
 */
const tap = ({ front }: PhoneApp, name: string) => front.getByRole('button', { name, exact: true }).click()

/**
 * Ends once the guide asks for the patient, so callers can choose or register one right away.
 */
async function complain(app: PhoneApp, complaint: string) {
  await app.front.getByLabel('输入消息').fill(complaint)
  await tap(app, '发送')
  await expect(app.front.getByText('请问您是为以下哪位患者咨询？')).toBeVisible()
}

/** Talks to the doctor on his hospital's page until he prescribes, and pays for it. */
async function buyPrescription(app: PhoneApp) {
  await app.expectPage('/pages/web_view/web_view')
  const hospital = app.front.frameLocator('iframe')
  await expect(hospital.getByText('都没有请回复“没有”')).toBeVisible()
  await hospital.getByLabel('回复医生').fill('没有')
  await hospital.getByRole('button', { name: '发送' }).click()
  const buy = hospital.getByRole('button', { name: '购买处方药品' })
  await expect(buy).toBeVisible()
  // An emptied field means that the reply counts as sent. This has to hold even in the test that
  // drops the answer to it, and must be checked before the purchase leaves the page.
  await expect(hospital.getByLabel('回复医生')).toHaveValue('')
  await buy.click()
  await pay(app)
}

async function pay(app: PhoneApp) {
  await app.expectPage('/pages/orderDetail/orderDetail')
  await tap(app, '立即支付')
  // The button's name goes on after these words, so just its beginning is matched.
  await app.front.getByRole('button', { name: /^确认支付/ }).click()
  await app.settlePayment('paid')
  await app.expectToast('订单支付成功')
}

test('somebody tells what is wrong, is prescribed a medicine and pays for it', async ({ app }) => {
  const { front } = app
  await app.launch('/pages/onlineConsult/onlineConsult', { user: '林小满', phone: allowed })
  await tap(app, '消化内科')
  await complain(app, '反酸烧心两天')
  // The complaint gets lost on its way to the patient's record, where the form has to show it.
  app.allowTrouble(/ERR_/)
  await app.page.route(`**${api.user.addpharmacy}*`, (route) => route.abort(), { times: 1 })
  // The request aborted here never reaches the sandbox, so the record really lacks the complaint,
  // and the form has to get it from the conversation.
  await front.getByRole('button', { name: '林小满' }).click()
  await app.answer('请求失败', '确定')
  await expect(front.getByText('(消化内科问诊)反酸烧心两天')).toBeVisible()
  await tap(app, '修改个人信息')
  await expect(front.getByPlaceholder('请详细描述您的问题')).toHaveValue('(消化内科问诊)反酸烧心两天')
  // Three days instead of two: the text expected on the guide's page can then come only from the
  // saved form, not from the first message.
  await front.getByPlaceholder('请详细描述您的问题').fill('反酸烧心三天')
  await front.getByText('我已知晓').click()
  await tap(app, '保存')
  await app.expectPage(GUIDE)
  await expect(front.getByText('反酸烧心三天')).toBeVisible()
  await tap(app, '确认')
  // The doctor's answer is there, though nobody told that the patient's words had arrived.
  await app.page.route('**/say', (route) => route.fetch().then(() => route.abort()), { times: 1 })
  // The patient's words do reach the sandbox and just the answer is dropped, so the prescription
  // has to appear without their being sent again.
  await buyPrescription(app)
})

test('a child is registered in the conversation, and a refused save can be tried again', async ({ app }) => {
  const { front, sandbox } = app
  await app.launch(`${GUIDE}?type=3`, { user: '田小禾', phone: allowed })
  // One character above the limit: the toast appears and the field keeps the first 100.
  await front.getByLabel('输入消息').fill('咳'.repeat(101))
  await app.expectToast('描述内容不能超过100字')
  await expect(front.getByLabel('输入消息')).toHaveValue('咳'.repeat(100))
  await complain(app, '孩子咳嗽两天，夜里有痰')
  await tap(app, '+用药人信息')
  await front.getByLabel('姓名', { exact: true }).fill('林果果')
  // Digits 7 to 14 hold the birth date, 20210601, and an odd 17th digit, here 3, stands for male.
  // The line 林果果 男 2021-06-01 expected below is derived from them.
  await front.getByLabel('身份证号', { exact: true }).fill('330199202106010135')
  await front.getByLabel('手机号').fill('12800001001')
  await front.getByLabel('体重').fill('19.5')
  // The child's own data are complete by now; the button waits for the two guardian fields.
  await expect(front.getByRole('button', { name: '确定' })).toBeDisabled()
  await front.getByLabel('监护人姓名').fill('林小满')
  await front.getByLabel('监护人身份证号').fill('330199199205210429')
  await tap(app, '确定')
  await app.expectToast('请填写正确的手机号')
  // Just the second digit changes: a number beginning with 12 is refused, one with 13 passes.
  await front.getByLabel('手机号').fill('13800001001')
  await tap(app, '确定')
  await expect(front.getByText('林果果 男 2021-06-01')).toBeVisible()

  await tap(app, '无')
  await tap(app, '哮喘')
  await tap(app, '无')
  await tap(app, '确认')
  await tap(app, '头孢类')
  await tap(app, '+其他')
  await tap(app, '确认')
  // 其他 is ticked while its text is still empty, which must stop the confirmation.
  await app.expectToast('请输入过敏史')
  await front.getByLabel('其他').fill('芒果')
  // Refuses a single save, so 重新提交 succeeds with the answers given before; the joined text 头孢类,芒果
  // shows that none was lost.
  sandbox.levers.refuse(api.user.addpharmacy, '系统繁忙', { once: true })
  await tap(app, '确认')
  await app.expectToast('系统繁忙')
  await tap(app, '重新提交')
  await app.expectToast('创建成功')
  await expect(front.getByText('头孢类,芒果').last()).toBeVisible()
  await front.getByRole('button', { name: '确认' }).dblclick()
  await buyPrescription(app)
  // Counted after the purchase, when a second request from the double tap would have been recorded
  // too.
  expect(sandbox.requests.filter(({ path }) => path.endsWith('quick-inquiry'))).toHaveLength(1)
})

test('a past inquiry is read, and its prescription bought once', async ({ app }) => {
  const { front, page } = app
  await app.launch('/pages/onlineConsult/record/record', { user: '林小满' })
  await front.getByRole('article').filter({ hasText: '反酸' }).click()
  await expect(front.getByText('香砂养胃丸')).toBeVisible()
  await tap(app, '查看详情')
  await page.getByRole('dialog', { name: '图片预览' }).locator('.van-image-preview__close-icon').click()
  await front.getByText('诊断结果').click()
  await pay(app)
  await front.getByRole('button', { name: '返回' }).click()
  // The same entry that led to the order page before must now be refused, because the order is
  // paid.
  await front.getByText('诊断结果').click()
  await app.expectToast('无法再次购买该处方单的药品')
})

test("a doctor may see and hear the patient at his hospital's own address, as no linked site may", async ({ app }) => {
  const { front, page } = app
  const hospital = 'https://hospital.example'
  // What a page may use it says itself.
  const body = `<script>document.write(['camera', 'microphone'].map((name) => document.featurePolicy.allowsFeature(name)))</script>`
  await page.route(`${hospital}/**`, (route) => route.fulfill({ contentType: 'text/html', body }))
  // The inquiry's answer names the hospital's address, which is how the app comes to open the room
  // below.
  const json = { code: 0, data: { data: { remoteInquiryUrl: `${hospital}/room` } } }
  await page.route(`**${api.medicine.quick_inquiry}*`, (route) => route.fulfill({ json }))
  const site = front.frameLocator('iframe').locator('body')

  await app.launch(`/pages/web_view/web_view?url=${hospital}/advert`, { user: '林小满' })
  // The array prints as camera, then microphone. The host is the same in both visits; what differs
  // is the path and that this one comes from a link, the other from an inquiry.
  await expect(site).toHaveText('false,false')
  await app.visit('/pages/onlineConsult/record/record')
  await front.getByRole('article').first().click()
  await app.expectPage('/pages/web_view/web_view')
  await expect(site).toHaveText('true,true')
})
