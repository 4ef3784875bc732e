/*
 * Runs a simulated customer service chat: module variables hold the key, the user's entries and
 * the look until a chat window is opened with them, while the messages live in the phone's own
 * state. initSdk has to come before setUserInfo, and setUserInfo before a chat that is to show the
 * user's entries.
 */
import { coverApp } from './appLifecycle'
import { openWebWindow } from './runtime'
import type { ProductDetail } from './simulator/customerService/conversation'
import { phone } from './simulator/phone'
import { openSurface } from './simulator/surfaces'

interface ServiceUser {
  userId: string | number
  /** JSON text of a list of `UserEntry`. */
  data: string
}

export interface UserEntry {
  key: string
  value: unknown
  label?: string
  index?: number
}

export interface ServiceWindow {
  openMode: 'push' | 'present'
  title: string
  source: {
    title: string
    staffId?: number
    groupId?: number
    groupTmpId?: number
    ios_sendProduct?: boolean
    productDetail?: ProductDetail
  }
  iosUi_config?: { isWebFirst?: boolean; customerHeadImageUrl?: string; serviceHeadImageUrl?: string }
}

interface ServiceOptions {
  uiCustomization: { isShowTitleAvatar?: boolean; rightAvatar?: string; titleCenter?: boolean }
}

const ACCEPTED = 200
const NOT_READY = 414

let appKey = ''
let entries: UserEntry[] = []
let options: ServiceOptions['uiCustomization'] = {}
const openInOwnWindow = (link: string) => void openWebWindow(link)
/**
 * Handed to the chat when it opens, so a later linkClick or updateOptions affects only the next
 * chat.
 */
let openLink: (link: string) => void = openInOwnWindow

export function initSdk(app: { appKey: string; appName: string; pkCerName: string }) {
  appKey = app.appKey
}

/** Who is asking, for the staff to see. */
export async function setUserInfo({ userId, data }: ServiceUser): Promise<{ code: number }> {
  if (!appKey || !userId) return { code: NOT_READY }
  // Another user starts with an empty chat, the same one keeps the messages; ids are compared as
  // text, so 7 and '7' are one user.
  if (phone.serviceChat.userId !== String(userId)) phone.serviceChat = { userId: String(userId), messages: [], unread: 0 }
  // Malformed JSON rejects the promise instead of giving NOT_READY.
  entries = JSON.parse(data)
  return { code: ACCEPTED }
}

/** On an iPhone: whether links in the chat open in the plugin's own window. */
export function linkClick({ isUserDefaultWebView }: { isUserDefaultWebView: string }) {
  // Any other value changes nothing: a handler set by updateOptions stays.
  if (isUserDefaultWebView === '1') openLink = openInOwnWindow
}

/** On other phones: how the chat looks, and who opens the links in it. */
export function updateOptions({ uiCustomization }: ServiceOptions, onLink: (link: string) => void) {
  options = uiCustomization
  openLink = onLink
}

/** Resolves when the chat is closed. */
export const openServiceActivity = ({ title, source, iosUi_config: look = {} }: ServiceWindow) =>
  coverApp(() =>
    openSurface<void>(() => import('./simulator/customerService/ChatWindow.vue'), {
      title,
      source,
      entries,
      userAvatar: look.customerHeadImageUrl || options.rightAvatar,
      staffAvatar: look.serviceHeadImageUrl,
      openLink,
    }),
  )

export async function logout(): Promise<{ success: number }> {
  // The app key, the look and the link handler outlive a logout, so the next user needs only
  // setUserInfo.
  entries = []
  phone.serviceChat = { userId: '', messages: [], unread: 0 }
  return { success: 1 }
}

export const allUnreadCount = () => phone.serviceChat.unread
export const clearUnreadCount = () => void (phone.serviceChat.unread = 0)
