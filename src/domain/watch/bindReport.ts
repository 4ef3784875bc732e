import { apiTable } from '@/domain/server/apiTable'
import { isDoubtful } from '@/domain/server/doubtfulReplies'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { getSystemInfo } from '@/platform/systemInfo'
import { showToast } from '@/platform/toast'
import { collectLog } from './log'
import type { WatchDevice } from './savedWatch'

export const PLAIN_NAME = 'QV 手表'

const LONGEST_NAME = 64

/** Without what stands in full-width parentheses, such as the colour. */
export const plainName = (name: string) => name.replace(/（.*?）/g, '')

/** The MAC that the server knows of the user's watch. */
export async function macFromServer(address: string) {
  const reply = await unlessLost(getData(apiTable.watch.my_device, 'GET'))
  const mac = (reply?.code === 0 && reply.data?.device_mac) || ''
  const uuid = `uuid=${address}`
  if (!reply) collectLog('[MAC] 后端查询异常', uuid)
  else if (mac) collectLog('[MAC] 后端回填成功', `mac=${mac}`, uuid)
  else collectLog('[MAC] 后端无绑定记录', uuid)
  return mac
}

/** Tells the server whose watch this is. `lost`: nobody knows whether it has heard. */
export async function reportWatchBind({ name, address, mac }: WatchDevice): Promise<'bound' | 'refused' | 'lost'> {
  const isIos = getSystemInfo().platform === 'ios'
  const reply = await unlessLost(
    getData(apiTable.watch.bind, 'POST', {
      device_mac: mac,
      device_name: plainName(name || PLAIN_NAME).slice(0, LONGEST_NAME),
      device_uuid: isIos ? address : address || mac,
    }),
  )
  collectLog('[绑定上报] 响应', reply ?? '无')
  const isBound = reply?.code === 0
  const refusal = reply ? reply.message || '绑定失败，请稍后重试' : '绑定接口异常'
  void showToast({ title: isBound ? '手表绑定成功' : refusal })
  if (isBound) return 'bound'
  return reply && !isDoubtful(reply) ? 'refused' : 'lost'
}
