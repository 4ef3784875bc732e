import { ref } from 'vue'
import { fromAlbum } from '@/domain/permissions/fromAlbum'
import { unlessLost } from '@/domain/server/unlessLost'
import { apiTable } from '@/domain/server/apiTable'
import { askMasked } from '@/domain/server/askMasked'
import { getData } from '@/domain/server/request'
import { clickLogin, isLoggedIn } from '@/domain/session/loginGuard'
import { chooseImage, dataUrlOf, shrinkImage } from '@/platform/media'
import { onShow, onUnload } from '@/platform/pages'
import { getStorage } from '@/platform/storage'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'

const SIGNED_UP = 1

/** In px. The avatar is never shown larger. */
const LONGEST = 640

/** What a visitor has filled in before the login, which builds the page anew for new users. */
let filledIn: { picked: string; headImg: string; name: string } | undefined

/** Signs a user up for the festival's prize draw. */
export function useFestival() {
  /** What was picked, and its address once the server has it. */
  const picked = ref(filledIn?.picked ?? '')
  const headImg = ref(filledIn?.headImg ?? '')
  const name = ref(filledIn?.name ?? '')
  const phone = ref('')
  const signUpFlag = ref(false)
  const isShowModal = ref(false)

  const access_token = () => getStorage<string>('ACCESS_TOKEN') || ''

  async function load() {
    phone.value = (getStorage<{ binding?: string }>('USER_INFO') || {}).binding ?? ''
    const request = getData(apiTable.activity.sign_up_info, 'POST', { access_token: access_token() })
    const reply = await unlessLost(request)
    if (reply) signUpFlag.value = reply.code === SIGNED_UP
  }
  onShow(() => {
    filledIn = undefined
    void load()
  })
  // A user's own page closes before anybody else has logged in.
  onUnload(() => void (isLoggedIn() || (filledIn = undefined)))

  return {
    picked,
    name,
    phone,
    signUpFlag,
    isShowModal,

    /** The picture shows whatever becomes of it; only one that has arrived can be sent. */
    select: oneAtATime(async () => {
      const [path] = (await fromAlbum(() => chooseImage({ count: 1 }))) ?? []
      if (!path) return
      picked.value = path
      headImg.value = ''
      const image_source = await shrinkImage({ src: path, longest: LONGEST }).then(dataUrlOf).catch(() => undefined)
      if (!image_source) return void showToast({ title: '图片无法读取，请换一张' })
      const reply = await askMasked(() => getData(apiTable.activity.upload_avatar, 'POST', { image_source }))
      if (reply?.code === 0) headImg.value = reply.data.avatar_url
      else if (reply) void showToast({ title: reply.msg || '上传失败，请重试' })
    }),

    formSubmit: oneAtATime(async () => {
      if (!headImg.value) return void showToast({ title: '请上传头像' })
      if (!name.value.trim()) return void showToast({ title: '请输入真实姓名' })
      if (!clickLogin()) {
        filledIn = { picked: picked.value, headImg: headImg.value, name: name.value }
        return
      }
      const form = { name: name.value.trim(), avatar: headImg.value, mobile: phone.value, access_token: access_token() }
      const reply = await askMasked(() => getData(apiTable.activity.sign_up, 'POST', form))
      if (reply?.code === 0) return void (isShowModal.value = true)
      if (reply) void showToast({ title: reply.msg || '提交失败，请重试' })
      // An earlier answer may have got lost.
      await load()
    }),

    handleModal() {
      isShowModal.value = false
      signUpFlag.value = true
    },
  }
}
