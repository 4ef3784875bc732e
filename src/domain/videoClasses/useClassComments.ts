import { LOGIN_ENDED, type Reply } from '@contract/api/endpoint'
import type { Id } from '@contract/records/id'
import type { VideoClassComment } from '@contract/records/videoClass'
import { computed, shallowReactive } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { lookUpOften } from '@/domain/loading/lookUpOften'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent, lookUp } from '@/domain/server/request'
import { showToast } from '@/platform/toast'
import { waitVisibly } from '@/platform/waiting'
import { oneAtATime } from '@/utils/oneAtATime'
import { withoutSent } from '@/utils/typedText'

/** In ms. */
const PAUSE = 3000

/** What viewers say under a talk, looked up again and again while its page shows. */
export function useClassComments(video_class_id: Id | undefined, onSent: () => void) {
  const { comments_list, me_comments_list, add_comments, delete_comments } = apiTable.video_class
  // Nobody has to have said anything.
  const read = ({ data }: Reply<{ list: VideoClassComment[] } | undefined>) => ({ list: data?.list ?? [] })
  const all = createLoader({ ask: () => lookUp(comments_list, 'POST', { video_class_id }), read })
  const own = createLoader({ ask: () => getData_silent(me_comments_list, 'POST', { video_class_id }), read })

  const state = shallowReactive({ text: '', isWriting: false })

  /** Whatever answer may still hold them. */
  const deleted = shallowReactive(new Set<Id>())
  const withoutDeleted = ({ record }: typeof all) => record?.list.filter(({ id }) => !deleted.has(id))

  if (video_class_id) lookUpOften(all, PAUSE)

  /** Words without an answer, which the server may have got, and what was said before them. */
  let inDoubt: { words: string; before: Set<Id> } | undefined

  const idsNow = () => new Set(all.record?.list.map(({ id }) => id))

  async function findDoubtful() {
    const before = inDoubt!.before
    if ((await all.load()) === 'failed') return 'unknown'
    const isIt = ({ id, is_self, comments_content }: VideoClassComment) =>
      !!Number(is_self) && comments_content === inDoubt!.words && !before.has(id)
    return all.record?.list.some(isIt) ? 'there' : 'missing'
  }

  async function send() {
    const { text } = state
    const words = text.trim()
    if (!words) return void showToast({ title: '请输入评论后再发送~' })
    const found = inDoubt?.words === words ? await waitVisibly(findDoubtful()) : 'missing'
    if (found === 'unknown') return
    if (found === 'missing') {
      const before = idsNow()
      const reply = await answerToTap(getData_silent(add_comments, 'POST', { comments_content: words, video_class_id }))
      // An ended login tells nothing of the words before.
      if (reply?.code !== LOGIN_ENDED) inDoubt = reply ? undefined : { words, before }
      if (reply?.code !== 0) return
      void all.load()
      void showToast({ title: reply.msg ?? '' })
    }
    inDoubt = undefined
    state.text = withoutSent(state.text, text)
    if (!state.text) state.isWriting = false
    onSent()
  }

  async function remove(id: Id) {
    const reply = await answerToTap(getData_silent(delete_comments, 'POST', { comments_id: id, video_class_id }))
    if (reply?.code === 0) {
      deleted.add(id)
      void showToast({ title: reply.msg ?? '' })
    }
    // Where the answer got lost or the comment was gone already, the lists tell.
    void all.load()
    void own.load()
  }

  return {
    all,
    own,
    state,
    comments: computed(() => withoutDeleted(all)),
    ownComments: computed(() => withoutDeleted(own)),
    send: oneAtATime(send),
    remove,
  }
}
