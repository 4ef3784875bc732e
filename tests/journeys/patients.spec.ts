/*
 * The journeys work on one user's list of patients: adding one through the form, changing one
 * while the answer is slow, and deleting one by a swipe. Each starts at the list and reads the
 * outcome there, and the first also looks into the sandbox's world for what was stored.
 */
import { api } from '@sandbox/api'
import { patientsOf } from '@sandbox/patients/patients'
import { expect, test } from './fixtures'

const LIST = '/promotion/new_features/selectuser/selectuser'

test('a new patient is registered and chosen', async ({ app }) => {
  const { front, sandbox } = app
  const save = () => front.getByRole('button', { name: '保存' }).click()
  await app.launch(LIST, { user: '田小禾' })
  await front.getByRole('button', { name: '新建患者信息' }).click()

  await front.getByLabel('姓名').fill('林果果')
  // The number is typed with dashes, and the birthday comes out of its digits 7 to 14: 20210601
  // becomes 2021-06-01.
  await front.getByLabel('身份证号').fill('330199-2021-0601-0135')
  await front.getByLabel('手机号').fill('13800001001')
  await expect(front.getByLabel('出生日期')).toHaveValue('2021-06-01')
  await front.getByLabel('体重').fill('0')
  // Filling this field takes the focus off the weight, and the complaint about the 0 is expected
  // then, before any attempt to save.
  await front.getByLabel('监护人姓名').fill('林小满')
  await app.expectToast('体重仅支持输入正数')
  await front.getByLabel('体重').fill('19.5')
  await front.getByLabel('监护人身份证号').fill('330199199205210429')
  await front.getByRole('radiogroup', { name: '过敏史' }).getByText('是').click()
  await front.getByRole('button', { name: '头孢类' }).click()
  await front.getByPlaceholder('请详细描述您的问题').fill('咳嗽两天')
  await save()
  await app.expectToast('请勾选注意说明')
  await front.getByText('我已知晓').click()
  await expect(app.notice).toBeHidden()
  await save()

  await app.expectPage(LIST)
  // A list of one text also demands that there is just one card. Its parts follow each other
  // without a gap: 138****1001 is the mobile, and 3301 begins the masked identity number.
  await expect(front.getByRole('article')).toContainText(['林果果/ 男默认138****10013301***********0135'])
  await front.getByRole('article').click()
  await app.expectPage('/pages/index/index')
  const [patient] = patientsOf(sandbox.world, 1004)
  expect(patient).toMatchObject({ name: '林果果', allergy_id: '2', weight: '19.5', guardian_name: '林小满', is_default: 1 })
})

test('whoever goes back before a patient is saved finds his new number in the list all the same', async ({ app }) => {
  const { front, sandbox } = app
  const card = front.getByRole('article').first()
  await app.launch(LIST, { user: '林小满' })
  await card.getByRole('button', { name: '编辑' }).click()
  await front.getByLabel('手机号').fill('13800009999')
  await front.getByText('我已知晓').click()
  // The answer takes 1.5 seconds, so the way back is tapped while saving is still under way. The
  // check at the end retries until the list shows the new number.
  sandbox.levers.delay(api.user.addpharmacy, 1500, { once: true })
  await front.getByRole('button', { name: '保存' }).click()
  await front.getByRole('button', { name: '返回' }).first().click()
  await expect(card).toContainText('138****9999')
})

test('a swipe uncovers the way to delete a patient', async ({ app }) => {
  const { front } = app
  await app.launch(LIST, { user: '林小满' })
  const card = front.getByRole('article').filter({ hasText: '王桂兰' })
  const remove = front.getByRole('button', { name: '删除' })
  // A drag of 20 pixels is too short to uncover the button, while one of 90 does so even with a
  // slight slant.
  await app.drag(card, -20, 0)
  await expect(remove).toHaveCount(0)
  await app.drag(card, -90, 5)
  await remove.click()
  await app.answer('确认是否要删除此用药人信息', '确定')
  await app.expectToast('删除成功')
  await expect(card).toHaveCount(0)
})
