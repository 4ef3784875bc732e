/*
 * Keeps a draft review for each line of an order and sends them all together. Loading the preview
 * creates the drafts, `lines` pairs them with the goods, and `submit` checks the stars, uploads
 * the photos, sends and closes the page, in that order.
 */
import type { Id } from '@contract/records/id'
import type { WrittenReview } from '@contract/records/reviews'
import { computed, reactive } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { usePullToRefresh } from '@/domain/loading/usePullToRefresh'
import { answerToTap } from '@/domain/server/answerToTap'
import type { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { uploadPhotos, type Photo } from '@/domain/uploads/photos'
import { hideLoading, showLoading } from '@/platform/loading'
import { topPage, usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { closeAfter } from '@/utils/closeAfter'
import { isSet } from '@/utils/flags'
import { oneAtATime } from '@/utils/oneAtATime'

export type ReviewEndpoints = Pick<typeof apiTable.order, 'comment_preview' | 'comment'>

interface Draft {
  /** Stars; 0 until the buyer has chosen. */
  score: number
  content: string
  photos: Photo[]
}

const BUYER = 0
const READING_TIME = 1500

/** What a buyer says about each goods of the order that the page's link names. */
export function useOrderReview({ comment_preview, comment }: ReviewEndpoints) {
  const { id: order_id, type } = usePage().options
  // Kept by order line and apart from the preview, so that loading it again does not lose what has
  // been written.
  const drafts = reactive(new Map<Id, Draft>())

  const preview = createLoader({
    ask: () => getData(comment_preview, 'GET', { order_id, type }),
    onRecord({ goods_list }) {
      for (const { order_detail_id: line } of goods_list) {
        // Only a line that is new gets an empty draft; a pull to refresh keeps stars, text and
        // photos.
        if (!drafts.has(line)) drafts.set(line, { score: 0, content: '', photos: [] })
      }
    },
  })
  usePullToRefresh(preview.load)
  void preview.load()

  const lines = computed(() =>
    (preview.record?.goods_list ?? []).flatMap((goods) => {
      const draft = drafts.get(goods.order_detail_id)
      // Goods whose draft has not been made yet are left out.
      return draft ? [{ goods, draft }] : []
    }),
  )

  const written = (): WrittenReview[] =>
    lines.value.map(({ goods, draft: { score, content, photos } }) => ({
      order_detail_id: goods.order_detail_id,
      score,
      content: content.trim(),
      pic_list: photos.flatMap(({ url }) => url || []),
    }))

  async function send() {
    showLoading({ title: '提交中...', mask: true })
    // Must come after the upload, because `written` drops photos that have no `url`.
    const goods_list = JSON.stringify(written())
    const reply = await answerToTap(getData(comment, 'POST', { order_id, type, goods_list }))
    hideLoading()
    return reply
  }

  const submit = oneAtATime(async () => {
    // Kept before the waiting, so that `closeAfter` is given the page that was submitted from.
    const page = topPage()
    const all = lines.value.map(({ draft }) => draft)
    // A score of 0 means not chosen, so a single line without stars stops everything before any
    // photo is uploaded.
    if (all.some(({ score }) => !score)) return void showToast({ title: '请为每件商品打分' })
    // When the upload does not succeed nothing is sent, and the drafts stay for another try.
    if (!(await uploadPhotos(all.flatMap(({ photos }) => photos), BUYER))) return
    const reply = await send()
    if (reply?.code !== 0) {
      if (reply) void showToast({ title: reply.msg ?? '' })
      // An earlier try may have arrived although nobody heard of it.
      return void preview.load()
    }
    await showToast({ title: reply.msg || '评价成功', icon: 'success' })
    await closeAfter(READING_TIME, page)
  })

  return { preview, lines, isDone: () => isSet(preview.record?.is_comment), submit }
}
