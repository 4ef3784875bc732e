import type { RealNamePerson } from '@contract/records/realNamePerson'
import { reactive } from 'vue'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { clickLogin } from '@/domain/session/loginGuard'
import { getPages, navigateBack, onUnload, pageBelow, topPage, usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'

const USER = '1'
const SECONDS = 3

/** The person to be changed, from the page's link. */
function readPerson(item = ''): Partial<RealNamePerson> {
  try {
    return JSON.parse(item) ?? {}
  } catch {
    return {}
  }
}

/** Has the server check a person's name and number, and hands him to the page below. */
export function useCertification(type: string | undefined, item: string | undefined) {
  const page = usePage()
  const { full_name = '', id_card = '' } = readPerson(item)
  const form = reactive({
    full_name,
    id_card,
    sex: 0,
    age: 0,
    /** Seconds until the page closes by itself. */
    count: SECONDS,
    /** 1 = being checked, 2 = checked */
    submit: '' as '' | 1 | 2,
  })
  let timer: ReturnType<typeof setInterval>
  onUnload(() => clearInterval(timer))

  async function preserve() {
    if (form.submit) return
    const { full_name, id_card } = form
    if (!full_name) return void showToast({ title: '请填写姓名' })
    if (!id_card) return void showToast({ title: '请填写身份证号码' })
    if (!clickLogin()) return
    const below = pageBelow()
    form.submit = 1
    const data = { full_name, id_card, type: type === USER ? 1 : 2 }
    const reply = await answerToTap(getData(apiTable.antiepidemic.antiepidemic_user_add, 'POST', data))
    if (reply?.code !== 0) {
      form.submit = ''
      if (reply) void showToast({ title: reply.msg ?? '' })
      return
    }
    const { id, sex, age } = reply.data
    below?.write(type === USER ? 'user_person' : 'buy_person', { full_name, id_card, sex: Number(sex), age, id })
    if (!getPages().includes(page)) return
    Object.assign(form, { sex: Number(sex), age, submit: 2, count: SECONDS })
    // Whoever has gone on to another page finds this one waiting for him.
    timer = setInterval(() => topPage() === page && countDown(), 1000)
  }

  function countDown() {
    if (--form.count > 0) return
    clearInterval(timer)
    form.submit = ''
    if (getPages().length > 1) void navigateBack(1, page)
  }

  return { form, preserve }
}
