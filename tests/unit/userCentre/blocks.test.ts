/*
 * Mounts the blocks of the user's tab with a record whose parts are partly null, and checks that
 * the others are still drawn. wallet switches the wallet, marketing and menu blocks on, but only
 * menus holds data, so only its button may appear.
 */
import type { UserCentre } from '@contract/records/userCentre'
import { expect, test, vi } from 'vitest'
import { createApp, h } from 'vue'
import UserCentreBlocks from '@/components/userCentre/UserCentreBlocks.vue'

const entry = { icon: '', text: '待付款' }
const orders = { status_0: entry, status_1: entry, status_2: entry, status_4: entry, status_5: entry }

test('an empty record costs the user’s tab nothing but its own block', () => {
  // Vue reports its warnings through console.warn, which would fill the test output here.
  vi.spyOn(console, 'warn').mockReturnValue()
  const centre = {
    user_info: { nickname: '林小满', is_have_collection: '0' },
    style: [],
    is_creative_center: '0',
    setting: { is_order: '1' },
    orders,
    order_count: {},
    ad_space: [],
    wallet: { is_wallet: 1, is_marketing: 1, is_menu: 1 },
    wallets: null,
    marketing: null,
    menus: [{ id: 'phone', name: '客服热线', icon: '', open_type: 'tel' }],
    copyright: null,
  } as unknown as UserCentre
  const host = document.createElement('div')
  const app = createApp(() => h(UserCentreBlocks, { centre }))
  app.mount(host)
  const buttons = [...host.querySelectorAll('button')].map((button) => button.textContent?.trim())
  expect(host.querySelector('h1')?.textContent).toBe('林小满')
  // One button for all orders, one for each of the five states in `orders`, and the one menu
  // entry. Nothing comes from the empty wallets or marketing.
  expect(buttons).toEqual(['全部', ...Array(5).fill('待付款'), '客服热线'])
  app.unmount()
})
