import { computed, reactive, watch } from 'vue'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { loginStore } from '@/store/login'
import { closeAfter } from '@/utils/closeAfter'
import { oneAtATime } from '@/utils/oneAtATime'

export const LONGEST_NAME = 15
/** In ms. */
const READING = 2000

/** Asks for an invite code, which comes by SMS once somebody has agreed. */
export function useInviteApplication() {
  const page = usePage()
  const { tempid, codeid, divisionid } = page.options
  const form = reactive({
    name: '',
    mobile: '',
    code: '',
    region: [] as { id: number; name: string }[],
    shop_name: '',
    detail: '',
  })

  const maySendCode = computed(() => !!form.name && !!form.mobile)
  const maySubmit = computed(() => maySendCode.value && !!form.code)

  watch(
    () => [form.name, form.mobile, form.code],
    () => {
      if (form.name.length >= LONGEST_NAME) void showToast({ title: `姓名请限制在${LONGEST_NAME}个字符以内` })
    },
  )

  async function sendCode() {
    const reply = await answerToTap(getData(apiTable.default.get_sms_code, 'GET', { mobile: form.mobile }))
    if (reply) void showToast({ title: reply.msg ?? '' })
  }

  /** In the order in which the server reads them. */
  function fields() {
    const [province, city, district] = form.region
    return {
      name: form.name,
      mobile: form.mobile,
      code: form.code,
      diy_temp_id: tempid,
      invite_code_id: codeid,
      'area[province]': province?.id ?? '',
      'area[city]': city?.id ?? '',
      'area[district]': district?.id ?? '',
      user_id: loginStore.userId,
      division_id: divisionid,
      shop_name: form.shop_name,
      detail: form.detail,
    }
  }

  async function submit() {
    const reply = await answerToTap(getData(apiTable.default.invitation_code_apply, 'POST', fields()))
    if (!reply) return
    const title = reply.msg ?? ''
    if (reply.code !== 0) return void showToast({ title })
    await showToast({ title, icon: 'success', duration: READING })
    await closeAfter(READING, page)
  }

  return { form, maySendCode, maySubmit, sendCode: oneAtATime(sendCode), submit: oneAtATime(submit) }
}
