/*
 * Keeps the customer service chat in the phone's state, while whether it is on screen is known to
 * this module only. Staff messages count as unread while the chat is closed, and opening it resets
 * the count.
 */
import { phone } from '../phone'

export interface ProductDetail {
  title: string
  picture: string
  desc: string
  url: string
  actionText?: string
}

export interface ChatMessage {
  from: 'user' | 'staff'
  at: number
  text?: string
  product?: ProductDetail
}

export interface ServiceChat {
  /** Whose conversation it is; a visitor's without one. */
  userId: string
  messages: ChatMessage[]
  unread: number
}

const KEPT = 100

let isOpen = false

export function openConversation(greeting: string) {
  isOpen = true
  phone.serviceChat.unread = 0
  // Runs after `isOpen` is set, or the greeting would count as unread.
  if (!phone.serviceChat.messages.length) addMessage({ from: 'staff', text: greeting })
}

export const closeConversation = () => void (isOpen = false)

export function addMessage(message: Omit<ChatMessage, 'at'>) {
  const chat = phone.serviceChat
  chat.messages = [...chat.messages, { ...message, at: Date.now() }].slice(-KEPT)
  if (message.from === 'staff' && !isOpen) chat.unread++
}

export const hearFromStaff = (text: string) => addMessage({ from: 'staff', text })
