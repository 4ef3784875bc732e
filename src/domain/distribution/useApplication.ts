/*
 * Runs the application to become a distributor. Each showing of the page asks the server how the
 * application stands, and an accepted one leads on to the distribution centre. The form is checked
 * on the device before it is sent, and afterwards the status is loaded again, so what the page
 * shows comes from the server and not from the act of sending.
 */
import { answerToTap } from '@/domain/server/answerToTap'
import { mobilePattern } from '@/utils/phoneNumber'
import { computed, reactive, ref } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { apiTable } from '@/domain/server/apiTable'
import { getData, getData_silent } from '@/domain/server/request'
import { storeUser } from '@/domain/session/user'
import { buildLink, navigateTo, onShow, redirectTo, switchTab, topPage, usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { isSet } from '@/utils/flags'
import { oneAtATime } from '@/utils/oneAtATime'

const [FREE, ACCEPTED, REFUSED] = [0, 1, 3]

/** How somebody becomes a distributor. */
export function useApplication() {
  const page = usePage()
  const application = createLoader({
    ask: () => getData(apiTable.share.check, 'GET'),
    // The status may come as text: '1' becomes 1, so that the strict comparisons with ACCEPTED and
    // REFUSED hold.
    read: ({ data }) => (data?.status === undefined ? undefined : { ...data, status: Number(data.status) }),
    onRecord: ({ status }) => void (status === ACCEPTED && enter()),
  })
  onShow(() => void application.load())

  const form = reactive({ realname: '', tel: '' })
  const isSelect = ref(false)
  const triesAgain = ref(false)

  // Trying again changes only the view: a record with 3 is shown as 0 while triesAgain is set, and
  // the record itself keeps its 3. Before a record is there the status is undefined.
  const status = computed(() => {
    const known = application.record?.status
    return known === REFUSED && triesAgain.value ? FREE : known
  })

  /** The centre lets in whom the stored user calls a distributor, so that this has to be known first. */
  const enter = oneAtATime(async () => {
    const reply = await answerToTap(getData_silent(apiTable.user.user_index, 'GET', { is_add_wheel: 1 }))
    if (reply?.code !== 0 || !isSet(reply.data.user_info.is_distributor)) return
    storeUser(reply.data.user_info)
    // The user may have moved on while the reply was under way; without this check the redirect
    // would replace some other page.
    if (topPage() === page) await redirectTo('/pages/share/index')
  })

  function wrong() {
    if (!form.realname.trim()) return '请填写真实姓名'
    if (!mobilePattern.test(form.tel)) return form.tel ? '请填写正确的手机号码' : '请填写手机号码'
    return isSelect.value ? '' : '请先阅读并同意分销商申请协议'
  }

  const subminBtn = oneAtATime(async () => {
    const title = wrong()
    if (title) return void showToast({ title })
    const reply = await answerToTap(getData(apiTable.share.apply, 'POST', { ...form }))
    // Only an answered refusal ends here. Without a reply the application may still have arrived,
    // so the status is loaded again to find out.
    if (reply && reply.code !== 0) return void showToast({ title: reply.msg ?? '' })
    triesAgain.value = false
    await application.load()
  })

  const txtBtn = () =>
    navigateTo(buildLink('/pages/article-detail/article-detail', { id: application.record?.agreement_id }))

  function gobuy() {
    // A missing goods_id gives NaN and '0' gives 0; both count as no product and open the tab page
    // instead.
    const goods_id = Number(application.record?.goods_id)
    void (goods_id ? navigateTo(buildLink('/pages/goods/goods', { id: goods_id })) : switchTab('/pages/cat/cat'))
  }

  return { application, status, form, isSelect, subminBtn, txtBtn, gobuy, enter, alterStatus: () => (triesAgain.value = true) }
}
