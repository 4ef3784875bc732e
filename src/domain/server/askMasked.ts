import type { Reply } from '@contract/api/endpoint'
import { hideLoading, showLoading } from '@/platform/loading'
import { answerToTap, type TapOptions } from './answerToTap'

/** Keeps the page from taking taps until the answer is there. */
export async function askMasked<R extends Pick<Reply, 'code'>>(
  ask: () => Promise<R>,
  options: Pick<TapOptions, 'askLogin'> = {},
) {
  showLoading({ title: '加载中', mask: true })
  const reply = await answerToTap(ask(), options)
  hideLoading()
  return reply
}
