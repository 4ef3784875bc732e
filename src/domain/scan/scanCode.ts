/*
 * Asks the server about a permission switch, opens the scanner and hands back the text read.
 */
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { mpaasScan } from '@/platform/scanner'
import { getStorage } from '@/platform/storage'
import { showToast } from '@/platform/toast'

const READ = 1000

/** Lets the person scan a code, and answers its text unless he leaves without one. */
export async function scanCode(): Promise<string | undefined> {
  // With `leadsOn` the scanner does not open for somebody who has left the page meanwhile.
  const reply = await answerToTap(getData(apiTable.HuaWeiPermission.permissionSwitch, 'GET'), { leadsOn: true })
  if (reply?.code !== 0) return undefined
  // The album is hidden only when the switch is on and the stored brand is "huawei".
  const hideAlbum = !!reply.data && getStorage('brand') === 'huawei'
  const { resp_code, resp_result, resp_message } = await mpaasScan({ scanType: ['qrCode', 'barCode'], hideAlbum })
  if (resp_message === 'url is null') void showToast({ title: '识别失败' })
  // The code may come as a string, hence `Number`.
  return Number(resp_code) === READ && resp_result ? resp_result : undefined
}
