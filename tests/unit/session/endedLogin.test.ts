/*
 * Makes sure that actions from quite different parts of the app all react alike to a login that
 * has ended. Each row names an action, the endpoint it should call and the tap that starts it; the
 * fake server answers that endpoint with code -1. The request has to go out once, and the login
 * page has to be opened once.
 */
import type { WorkRecord } from '@contract/records/work'
import { beforeEach, expect, test, vi } from 'vitest'
import { makeDefaultAddress } from '@/domain/addresses/changeAddress'
import { useDrugWords } from '@/domain/drugs/useDrugWords'
import { createFavourite } from '@/domain/goods/page/favourite'
import { createOrderChanges } from '@/domain/orders/changeOrder'
import { shopOrders } from '@/domain/orders/orderKind'
import { useSignIn } from '@/domain/points/useSignIn'
import { apiTable } from '@/domain/server/apiTable'
import { useClassComments } from '@/domain/videoClasses/useClassComments'
import { useKeptSearches } from '@/domain/videoSearch/keptSearches'
import { useOwnWork } from '@/domain/works/page/ownWork'
import { navigateTo } from '@/platform/pages'
import { setStorage } from '@/platform/storage'
import { loginStore } from '@/store/login'
import { fakeServer } from '../fakeServer'

// Questions are answered with yes at once, so an action that asks first goes on to its request.
vi.mock('@/platform/modal', () => ({ showModal: async () => true }))
// Navigation is recorded instead of carried out. onShow does nothing, because the composables are
// called here outside any page that could be shown.
vi.mock('@/platform/pages', async (original) => ({
  ...(await original<object>()),
  navigateTo: vi.fn(),
  onShow: () => {},
}))

const { health, douYin, user, video_class, integralmall } = apiTable
/**
 * The cast lets a record with two fields pass for a whole work.
 */
const work = { id: 25, privacy: 0 } as WorkRecord

beforeEach(() => {
  // Token and user are set again before each row, since an answer of -1 to the present login
  // empties the storage.
  setStorage('ACCESS_TOKEN', 'T1')
  loginStore.SET_USER(1001)
  vi.mocked(navigateTo).mockClear()
})

// The taps are functions so that each composable is created inside its own test, after the login
// has been set up and not while the table is being built.
test.each<[string, string, () => unknown]>([
  ['collects goods', user.favorite_add, () => createFavourite(5).favoriteCilck()],
  ['hides his work', health.edit_works_privacy, () => useOwnWork(() => work, vi.fn()).setPrivacy(2)],
  ['deletes his work', health.del_works, () => useOwnWork(() => work, vi.fn()).remove()],
  ['deletes a comment on a video class', video_class.delete_comments, () => useClassComments(undefined, vi.fn()).remove(3)],
  ['chooses another default address', user.address_set_default, () => makeDefaultAddress(3)],
  ['clears his searches for films', douYin.delRecord, () => useKeptSearches().toClear()],
  ['clears his searches for medicines', health.drug_del_history, () => useDrugWords().forget()],
  ['signs in for points', integralmall.register, () => useSignIn().calendarSign()],
  ['cancels an order', shopOrders.endpoints.revoke, () => createOrderChanges(shopOrders, { done: vi.fn() }).revokeOrder(1)],
])('whose login has ended is led to the next one when he %s', async (_, endpoint, tap) => {
  const server = fakeServer()
  server.answer(endpoint, { code: -1, msg: '登录已失效，请重新登录' })
  await tap()
  // Without this check a tap that never reached its endpoint, or asked it twice, could go
  // unnoticed behind the navigation.
  expect(server.sent(endpoint)).toHaveLength(1)
  expect(navigateTo).toHaveBeenCalledExactlyOnceWith('/pages/login/login')
})
