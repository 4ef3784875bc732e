/*
 * Lets a user pick a subject, write up to 200 signs, add photos and a phone number, and sends it
 * all in one go. The subjects load as soon as the composable is called. A tap on commit runs a
 * fixed chain: the phone number is checked, the server screens the text, the photos go up, and
 * only then is the feedback posted with the addresses they received. Each step that fails ends the
 * chain and leaves the form as it was, so the user can tap again.
 */
import type { Id } from '@contract/records/id'
import { computed, reactive } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { uploadPhotos, type Photo } from '@/domain/uploads/photos'
import { topPage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { closeAfter } from '@/utils/closeAfter'
import { oneAtATime } from '@/utils/oneAtATime'

export const MOST_SIGNS = 200

const FEEDBACK = 0
const READING_TIME = 1500

/** The ranges from which mobile numbers are given out. */
const isPhone = (text: string) => /^1(3\d|4[014-9]|5[0-35-9]|6[2567]|7[0-8]|8\d|9[0-35-9])\d{8}$/.test(text)

/** What a user wants to tell the people behind the app. */
export function useFeedback() {
  const { tag_list, check_sensitive_word, add } = apiTable.help_feedback
  const catList = createLoader({ ask: () => getData(tag_list, 'GET') })
  void catList.load()

  const form = reactive({ catId: undefined as Id | undefined, feedBackText: '', phoneNum: '', pic_list: [] as Photo[] })

  // The length counts UTF-16 units, so 200 letters pass and 201 do not, while many an emoji takes
  // two. The subject is compared with undefined so that an id of 0 would still count as chosen.
  const isCommit = computed(() => {
    const { length } = form.feedBackText
    return length > 0 && length <= MOST_SIGNS && form.catId !== undefined
  })

  async function submitRefund(pictures: string[]) {
    const { catId: tag_id, feedBackText: content, phoneNum: phone } = form
    // The pictures travel as JSON text within one field; without any it reads "[]".
    return answerToTap(getData(add, 'POST', { tag_id, content, phone, img: JSON.stringify(pictures) }))
  }

  const commit = oneAtATime(async () => {
    if (!isCommit.value) return
    // Taken before the first request, because another page may lie on top by the time the answers
    // are in.
    const page = topPage()
    // The number may stay empty; once given it needs eleven digits with a known beginning, so 142
    // followed by eight digits is turned down.
    if (form.phoneNum && !isPhone(form.phoneNum)) return void showToast({ title: '请输入正确的手机号码' })
    const check = await answerToTap(getData(check_sensitive_word, 'POST', { content: form.feedBackText }))
    // Without a reply there is no message to show here, so the toast is kept for a reply that
    // refuses the text.
    if (check?.code !== 0) return void (check && showToast({ title: check.msg ?? '' }))
    const pictures = await uploadPhotos(form.pic_list, FEEDBACK)
    // An empty list is truthy, so feedback without photos still goes out; only a failed upload,
    // which gives no list, stops here.
    const reply = pictures && (await submitRefund(pictures))
    if (!reply) return
    if (reply.code !== 0) return void showToast({ title: reply.msg ?? '' })
    await showToast({ title: reply.msg ?? '', icon: 'success' })
    // Another tap meanwhile would send the same once more.
    await closeAfter(READING_TIME, page)
  })

  return { catList, form, isCommit, commit }
}
