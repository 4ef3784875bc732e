import { LOGIN_ENDED } from '@contract/api/endpoint'
import type { JumpLink } from '@contract/records/jumpLink'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { clickLogin, isLoggedIn } from '@/domain/session/loginGuard'
import { navigateTo, reLaunch, redirectTo } from '@/platform/pages'
import { getStorage, setStorage } from '@/platform/storage'
import { showToast } from '@/platform/toast'
import { jumpPage } from './jumpPage'

const refused = (title: string) => showToast({ title, duration: 1500 })

/**
 * Opens a link that the shop has configured, after the checks that its target needs.
 * Answers false when the user was sent to the login page instead. The first fitting branch counts.
 */
export async function checkStartTime(url: string, link?: JumpLink): Promise<false | void> {
  if (Number(link?.qd_customer) === 1) return isLoggedIn() ? openForUser() : login(link)
  if (url.includes('specialTopic')) return openTopic(url, link)
  if (url.includes('qiyu')) return clickLogin() && openChat(url)
  if (url.includes('healthSelfTest')) return clickLogin() && jumpPage(url, link)
  if (/healthArticle|healthVideo/.test(url)) return openWork(url, link)
  if (link?.page_name?.includes('火山云直播')) return isLoggedIn() ? openLive(url, link) : login(link)
  return jumpPage(url, link)
}

async function openChat(url: string) {
  const { openCustomerService } = await import('@/domain/customerService/chat')
  return openCustomerService(url)
}

/** The rest of the record belongs to the link's own target. */
async function login(link?: JumpLink): Promise<false> {
  await jumpPage('/pages/login/login', { openType: link?.openType })
  return false
}

/** The server knows which page fits this user. */
async function openForUser() {
  const access_token = getStorage<string>('ACCESS_TOKEN')
  const reply = await answerToTap(getData(apiTable.user.login_status, 'GET', { access_token }), { leadsOn: true })
  if (!reply || reply.code === LOGIN_ENDED) return
  if (reply.code === 0) await jumpPage(reply.data.code)
  else await refused(String(reply.code))
}

async function openTopic(url: string, link?: JumpLink) {
  if (await isPublished(url)) await jumpPage(url, link)
}

/** False for a special topic that is not open yet, which the user is told, and for whoever has opened another page meanwhile. */
export async function isPublished(url: string) {
  if (!url.includes('specialTopic')) return true
  const page_id = /page_id=(\d+)/.exec(url)?.[1]
  const ask = () => answerToTap(getData(apiTable.default.check_time_start, 'GET', { page_id }), { leadsOn: true })
  const reply = page_id ? await ask() : { code: 1 }
  if (!reply) return false
  const published = reply.code === 0
  if (!published) await refused('暂未发布')
  return published
}

async function openWork(url: string, link?: JumpLink) {
  const article_id = /articleId=(\d+)/.exec(url)?.[1]
  if (!article_id) return refused('暂未发布')
  const reply = await answerToTap(getData(apiTable.default.check_article, 'GET', { article_id }), { leadsOn: true })
  if (!reply) return
  if (reply.code === 0) await jumpPage(url, link)
  else await refused(reply.message ?? '')
}

async function openLive(url: string, link?: JumpLink) {
  const { cloudLivePage } = await import('./cloudLive')
  const page = cloudLivePage(url)
  setStorage('HSLIVEURL', page)
  await jumpPage(page, link)
}

export async function goChannel({ url = '', open_type }: JumpLink) {
  if (open_type === 'redirect') await redirectTo(url)
  else if (open_type === 'navigate') await navigateTo(url)
  else await reLaunch(url)
}
