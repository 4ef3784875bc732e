import type { UserInfo } from '@contract/records/userInfo'
import { getUrlParam } from '@/domain/links/getUrlParam'
import { storedUser } from '@/domain/session/user'
import {
  initSdk,
  linkClick,
  openServiceActivity,
  setUserInfo,
  updateOptions,
} from '@/platform/customerServicePlugin'
import { openWebWindow } from '@/platform/runtime'
import { getSystemInfo } from '@/platform/systemInfo'
import { settings } from '@/settings'
import { oneAtATime } from '@/utils/oneAtATime'

const TITLE = '在线咨询'

interface ChatTarget {
  staffId?: number
  groupId?: number
  /** A card with the goods that the user asks about. */
  productDetail?: ProductCard
}

interface ProductCard {
  title: string
  picture: string
  desc: string
  url: string
}

interface AboutUser {
  afterLogin?: boolean
  /** The outcome of a health self-test. */
  healthText?: string
}

function userEntries({ id, nickname, avatar_url, binding }: UserInfo, { afterLogin, healthText }: AboutUser) {
  const entries = [
    { key: 'real_name', value: nickname },
    { key: 'avatar', ...(afterLogin && { label: '头像' }), value: avatar_url },
    { key: 'mobile_phone', value: binding },
    { index: 0, key: 'id', label: '用户ID', value: id },
  ]
  return healthText ? [...entries, { index: 1, key: 'healthSelfTest', label: '健康自测', value: healthText }] : entries
}

/** Tells the customer service who is asking; answers whether it has understood. */
export async function setServiceUser(user: UserInfo, about: AboutUser = {}) {
  const { code } = await setUserInfo({ userId: user.id, data: JSON.stringify(userEntries(user, about)) })
  if (code !== 200) console.info(`The customer service did not take the user: ${code}`)
  return code === 200
}

/** Opens the chat that a link names by `qiyu_id` and `qiyu_group_id`, or the one given. */
export async function openCustomerService(target: string | ChatTarget = {}) {
  if (typeof target !== 'string') return openChat(target)
  const healthText = getUrlParam(target, 'healthText')
  if (!healthText) return openChat(chatIn(target))
  const user = storedUser()
  if (user && (await setServiceUser(user, { healthText }))) openChat({})
}

const idIn = (link: string, name: string) => Number(getUrlParam(link, name)) || undefined

/** Whom a link names to talk to. */
export const chatIn = (link: string): ChatTarget => ({
  staffId: idIn(link, 'qiyu_id'),
  groupId: idIn(link, 'qiyu_group_id'),
})

/** Until the chat is closed again. */
const showChat = oneAtATime(openServiceActivity)

function openChat({ productDetail, ...ids }: ChatTarget) {
  void showChat({
    openMode: 'push',
    title: TITLE,
    source: { title: TITLE, ...ids, ...(productDetail && productSource(productDetail)) },
    iosUi_config: {
      isWebFirst: true,
      customerHeadImageUrl: storedUser()?.avatar_url ?? '',
      serviceHeadImageUrl: settings.customerServiceAvatar,
    },
  })
}

const productSource = (card: ProductCard) => ({
  groupTmpId: settings.customerServiceGoodsGroup,
  ios_sendProduct: true,
  productDetail: {
    ...card,
    actionText: '发送商品',
    actionTextColorTip: '#000000',
    sendByUser: true,
    show: 1,
    cardType: 0,
    alwaysSend: true,
  },
})

/** Starts the customer service with the user who is logged in. */
export function initQiyu() {
  initSdk({ appKey: settings.customerServiceAppKey, appName: '霁禾商城', pkCerName: '' })
  const user = storedUser()
  if (user) void setServiceUser(user)
  if (getSystemInfo().platform === 'ios') return linkClick({ isUserDefaultWebView: '1' })
  const look = { isShowTitleAvatar: false, rightAvatar: user?.avatar_url ?? '', titleCenter: true }
  updateOptions({ uiCustomization: look }, (link) => void openWebWindow(link))
}
