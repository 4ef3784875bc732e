/*
 * Checks that storeUser goes by the user set in loginStore: with 7 set, the record of user 5 that
 * comes second does not replace the first.
 */
import type { UserProfile } from '@contract/records/userInfo'
import { expect, test } from 'vitest'
import { storedUser, storeUser } from '@/domain/session/user'
import { loginStore } from '@/store/login'

test('a late answer about the former user changes nothing that is kept of the present one', () => {
  loginStore.SET_USER(7)
  storeUser({ id: 7, nickname: '周' } as UserProfile)
  storeUser({ id: 5, nickname: '林' } as UserProfile)
  expect(storedUser()?.nickname).toBe('周')
})
