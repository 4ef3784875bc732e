import type { Page } from '@playwright/test'
import { PHONE_KEY, type Phone } from '@/platform/simulator/phone'
import { phoneModels } from '@/platform/simulator/phoneModels'

export type Platform = 'android' | 'ios'

export interface Launch {
  platform?: Platform
  /** What else this phone is or has been told. */
  phone?: Partial<Phone>
  /** Nickname or id of a sample user, who is then logged in. */
  user?: string | number
  /** As after the installation: nothing agreed to, no guide seen. */
  first?: boolean
}

interface SampleUser {
  id: number
  nickname: string
}

async function loginOf(base: string, user: string | number) {
  const users: SampleUser[] = await (await fetch(`${base}/sandbox/users`)).json()
  const found = users.find(({ id, nickname }) => String(id) === String(user) || nickname === user)
  if (!found) throw new Error(`No sample user ${user}; there are ${users.map((known) => known.nickname).join(', ')}`)
  const reply = await fetch(`${base}/sandbox/login-as`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ id: found.id }),
  })
  return reply.json()
}

async function storageOf(base: string, { platform = 'android', phone, user, first }: Launch) {
  const model = phoneModels.find((known) => known.platform === platform)
  const app: Record<string, unknown> = first ? {} : { agreement: 1, launchFlag: true }
  const permissions = first ? {} : { location: 'granted' }
  if (user !== undefined) {
    app.USER_INFO = await loginOf(base, user)
    app.ACCESS_TOKEN = (app.USER_INFO as { access_token: string }).access_token
  }
  return {
    [PHONE_KEY]: JSON.stringify({ ...model, permissions, ...phone }),
    ...Object.fromEntries(Object.entries(app).map(([key, value]) => [`app:${key}`, JSON.stringify(value)])),
  }
}

export const addressOf = (base: string, link: string) => (link ? `${base}/#${encodeURI(link)}` : base)

/** Starts the app on a phone that has been through what the options say. Without a link it starts as from its icon. */
export async function launchApp(page: Page, base: string, link = '', options: Launch = {}) {
  const storage = await storageOf(base, options)
  await page.addInitScript(fillStorage, { storage, launch: `launch-${crypto.randomUUID()}` })
  // From a running app the address alone would only open a page.
  await page.goto('about:blank')
  await page.goto(addressOf(base, link))
}

/** Runs in the browser before the app does, but not again when the app reloads. */
function fillStorage({ storage, launch }: { storage: Record<string, string>; launch: string }) {
  if (window !== window.top || !location.protocol.startsWith('http') || sessionStorage.getItem(launch)) return
  sessionStorage.setItem(launch, 'done')
  localStorage.clear()
  for (const [key, value] of Object.entries(storage)) localStorage.setItem(key, value)
}
