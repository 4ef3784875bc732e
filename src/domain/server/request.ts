import { LOGIN_ENDED, type Endpoint, type Reply } from '@contract/api/endpoint'
import { PhoneFailure } from '@/platform/failure'
import { request } from '@/platform/http/request'
import { hideLoading } from '@/platform/loading'
import { getStorage, removeStorage, storageInfo } from '@/platform/storage'
import { getSystemInfo } from '@/platform/systemInfo'
import { loginStore } from '@/store/login'
import { ownEntries } from '@/store/ownEntries'
import { followServerClock } from '@/store/serverClock'
import { tell } from '@/utils/tell'
import { idle } from '@/utils/whenIdle'
import { markAsDoubtful } from './doubtfulReplies'
import { markAsTold } from './toldFailures'

type Send = <R extends Reply>(url: Endpoint<R>, method: string, data?: object) => Promise<R>

interface RequestLayer {
  /** Answers whatever the server says, refusals too; rejects when no answer came, or something else, such as a gateway's error page. */
  getData: Send
  /** Also ends the loading notice when the answer comes. */
  getData_silent: Send
  /** For what is looked up again and again: the next answer mends what this one missed, so a failure is not told. */
  lookUp: Send
  /** For what nobody waits for, nor hears of when it fails: it lets the frame that a tap has begun go first, and keeps the login of now. */
  report: Send
}

const isPurchaseNews = (url: string) => url.endsWith('/buy-data')

const storedToken = () => getStorage<string>('ACCESS_TOKEN')

const versionQuery = () =>
  `?store_id=1&_platform=app&_version=${getStorage<string>('version') || getSystemInfo().version}`

/** What every request carries behind its address, also one that cannot go through this layer. */
export function commonQuery(token = storedToken()) {
  return token ? `${versionQuery()}&access_token=${token}` : versionQuery()
}

function onlyRecords<Answer extends { status: number; data: unknown }>(answer: Answer) {
  const { status, data } = answer
  if (data && typeof data === 'object' && !Array.isArray(data)) return answer
  throw new PhoneFailure(`request:fail ${status} without a record`)
}

/** Each layer tells of one failure at a time. */
export function createRequestLayer(): RequestLayer {
  let mayTell = true

  async function tellFailure() {
    if (!mayTell) return
    mayTell = false
    await tell('请求失败，请检查网络设置，在重新加载！')
    mayTell = true
  }

  async function send<R extends Reply>(
    url: Endpoint<R>,
    method: string,
    data: object,
    { endsLoading = false, tells = true, token = storedToken() } = {},
  ) {
    const { status, data: reply, date } = await request<R>({
      url: url + commonQuery(token),
      method,
      data,
      header: {
        'Content-type': method.toUpperCase() === 'POST' ? 'application/x-www-form-urlencoded' : 'application/json',
        token,
      },
    })
      .then(onlyRecords)
      .catch((failure) => {
        console.info('失败链接', url + versionQuery())
        hideLoading()
        if (tells) void tellFailure()
        throw markAsTold(failure)
      })
    followServerClock(date)
    if (endsLoading) hideLoading()
    if (status >= 500 || !('code' in reply)) markAsDoubtful(reply)
    if (token && reply.code === LOGIN_ENDED) forgetLogin(token)
    return reply
  }

  return {
    getData: (url, method, data = {}) => send(url, method, data),
    getData_silent: (url, method, data = {}) =>
      send(url, method, data, { endsLoading: true, tells: !isPurchaseNews(url) }),
    lookUp: (url, method, data = {}) => send(url, method, data, { tells: false }),
    async report(url, method, data = {}) {
      const token = storedToken()
      // Once nobody sees the app, it may end at any moment.
      if (!document.hidden) await idle()
      return send(url, method, data, { tells: false, token })
    },
  }
}

const kept = new Set(ownEntries)

/** A late answer to an older login must not end the present one. */
export function forgetLogin(token: string) {
  if (token !== storedToken()) return
  for (const key of storageInfo().keys) if (!kept.has(key)) removeStorage(key)
  loginStore.SET_USER(0)
}

export const { getData, getData_silent, lookUp, report } = createRequestLayer()
