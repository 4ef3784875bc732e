/*
 * Opens mini programs in two ways: WeChat's through the share provider that the platform lists,
 * Alipay's through a URL scheme built here.
 */
import { openScheme } from '@/platform/openOutside'
import { getShareProviders } from '@/platform/share'
import { getSystemInfo } from '@/platform/systemInfo'

const RELEASED = 0

/** Nothing happens on a phone without WeChat. */
export async function launchMiniProgram(id: string, path: string) {
  try {
    const weChat = (await getShareProviders()).find((provider) => provider.id === 'weixin')
    await weChat?.launchMiniProgram({ id, path, type: RELEASED })
  } catch (error) {
    console.error(JSON.stringify(error))
  }
}

export function launchALiMinProgram(id: string, page: string, query: string) {
  const scheme = getSystemInfo().platform === 'android' ? 'alipays' : 'alipay'
  // Encoded with its question mark, the query stays inside the `page` value: `a=1&b=2` becomes
  // `%3Fa%3D1%26b%3D2`.
  const options = encodeURIComponent(`?${query}`)
  return openScheme(`${scheme}://platformapi/startapp?appId=${id}&page=${page}${options}`)
}
