/*
 * Keeps the user's own data in one reactive profile, filled by a loader and changed item by item.
 * A change goes to the server first; only code 0 writes it into the profile and the stored user,
 * after which the record is loaded once more. The setters share this path and differ in what they
 * tell the user.
 */
import type { UserProfile } from '@contract/records/userInfo'
import { reactive } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData, getData_silent } from '@/domain/server/request'
import { changeStoredUser, storeUser } from '@/domain/session/user'
import { UploadImage } from '@/domain/uploads/uploadImages'
import { showToast } from '@/platform/toast'

export const sexArr = ['男', '女', '保密']

/** The user's own data, each item changed on the server at once. */
export function useProfile() {
  const profile = reactive({
    userId: 0,
    userName: '',
    userSex: '',
    /** Such as 1992-05-21, or empty. */
    userBirthday: '',
    avatar_url: '',
  })

  const user = createLoader({
    ask: () => getData_silent(apiTable.user.user_index, 'GET', {}),
    read: ({ data }) => data?.user_info,
    onRecord: (record) => Object.assign(profile, shown(record)),
  })

  /** The settings and other pages show the stored record. */
  async function storeAnew() {
    // The load also refills the profile through onRecord; the stored user is replaced only when it
    // has succeeded.
    if ((await user.load()) === 'loaded' && user.record) storeUser(user.record)
  }

  async function save(change: object, changed: Partial<typeof profile>, send = getData_silent) {
    const reply = await answerToTap(send(apiTable.user.user_save, 'POST', change))
    if (reply?.code === 0) {
      Object.assign(profile, changed)
      // The stored name and picture change at once, without waiting for the reload, whose result
      // save does not await.
      changeStoredUser({ nickname: profile.userName, avatar_url: profile.avatar_url })
      void storeAnew()
    }
    return reply
  }

  async function saveAndTell(change: object, changed: Partial<typeof profile>) {
    const reply = await save(change, changed)
    if (reply?.code === 0) void showToast({ title: '修改成功', icon: 'success' })
    return reply
  }

  return {
    profile,
    user,
    // The picker counts from 0 and the server from 1: index 1 is sent as gender 2 and shown as 女.
    bindSexChange: (index: number) => saveAndTell({ gender: index + 1 }, { userSex: sexArr[index] }),
    bindDateChange: (birthday: string) => saveAndTell({ birthday }, { userBirthday: birthday }),
    /** Answers whether the server has taken the name. */
    async toSureName(nickname: string) {
      const reply = await saveAndTell({ nickname }, { userName: nickname })
      // A refusal is told here, since saveAndTell speaks only of success. With no reply at all,
      // nothing is shown and the answer is false.
      if (reply && reply.code !== 0) void showToast({ title: reply.msg ?? '' })
      return reply?.code === 0
    },
    /** Takes a picture of the phone. */
    async bindChangeImg(path: string) {
      // The picture is uploaded first, because the profile is saved with the address that the
      // upload returns.
      const uploaded = await UploadImage(path, '')
      if (uploaded?.code !== 0) return
      const { url } = uploaded.data
      await save({ head_portrait: url }, { avatar_url: url }, getData)
    },
  }
}

/**
 * Turns the server's record into the profile's fields. Gender 1 reads sexArr[0]; a 0 or an unknown
 * value finds no entry and becomes 保密.
 */
const shown = ({ id, nickname, gender, birthday, avatar_url }: UserProfile) => ({
  userId: id,
  userName: nickname,
  userSex: sexArr[Number(gender) - 1] ?? '保密',
  userBirthday: birthday,
  avatar_url,
})
