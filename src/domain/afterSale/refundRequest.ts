import type { Endpoint } from '@contract/api/endpoint'
import { reactive } from 'vue'
import { answerToTap } from '@/domain/server/answerToTap'
import { getData } from '@/domain/server/request'
import { uploadPhotos, type Photo } from '@/domain/uploads/photos'
import { hideLoading, showLoading } from '@/platform/loading'
import { topPage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { closeAfter } from '@/utils/closeAfter'
import { oneAtATime } from '@/utils/oneAtATime'

const PROOF = 2
const READING_TIME = 800
const REFUSAL_TIME = 2000

interface RefundRequest {
  endpoint: Endpoint
  /** How many pages close once the request is accepted. */
  back: number
  /** What is sent beside the reason and the photos. */
  fields: () => object
  /** Tells what is still missing, if anything. */
  problem?: (desc: string) => string
}

const noReason = (desc: string) => (desc ? '' : '请输入申请原因')

/** The buyer's reason and photos, and how they reach the shop. */
export function createRefundRequest({ endpoint, back, fields, problem = noReason }: RefundRequest) {
  const form = reactive({ desc: '', pic_list: [] as Photo[] })

  async function submitRefund(desc: string, photos: string[]) {
    showLoading({ title: '提交中...', mask: true })
    const data = { ...fields(), desc, pic_list: photos.length ? JSON.stringify(photos) : undefined }
    const reply = await answerToTap(getData(endpoint, 'POST', data))
    hideLoading()
    return reply
  }

  const btnRefund = oneAtATime(async () => {
    const page = topPage()
    const desc = form.desc.trim()
    const title = problem(desc)
    if (title) return void showToast({ title })
    const photos = await uploadPhotos(form.pic_list, PROOF)
    if (!photos) return
    const reply = await submitRefund(desc, photos)
    if (!reply) return
    if (reply.code !== 0) return void showToast({ title: reply.msg ?? '', duration: REFUSAL_TIME })
    await showToast({ title: reply.msg ?? '' })
    // Another tap meanwhile would ask for the same once more.
    await closeAfter(READING_TIME, page, back)
  })

  return { form, btnRefund }
}
