import { hideLoading, showLoading } from '@/platform/loading'
import { unlessLost } from './unlessLost'

/** Keeps the page from taking taps until the answer is there. */
export async function askMasked<R>(ask: () => Promise<R>) {
  showLoading({ title: '加载中', mask: true })
  const reply = await unlessLost(ask())
  hideLoading()
  return reply
}
