/*
 * Checks how a refused deletion is read when an earlier attempt may already have succeeded. The
 * steps build on one another: the answer lost in the second is what makes the later refusals worth
 * checking by looking the address up.
 */
import { beforeEach, expect, test } from 'vitest'
import { apiTable } from '@/domain/server/apiTable'
import { askToDelete } from '@/domain/server/deletion'
import { getData } from '@/domain/server/request'
import { fakeServer } from '../fakeServer'

const { address_delete, address_detail } = apiTable.user
const refusal = { code: 1, msg: '操作过于频繁' }

let server: ReturnType<typeof fakeServer>
beforeEach(() => (server = fakeServer()))

const remove = (address_id: number) =>
  askToDelete(address_delete, 'GET', { address_id }, () => getData(address_detail, 'GET', { address_id }))

test('a refused deletion counts as done only where an earlier answer got lost and the thing is gone', async () => {
  server.answer(address_delete, refusal)
  expect(await remove(5)).toEqual(refusal)
  server.lose(address_delete)
  expect(await remove(5)).toBeUndefined()
  server.answer(address_delete, refusal)
  server.answer(address_detail, { code: 0, data: { id: 5 } })
  expect(await remove(5)).toEqual(refusal)
  // With the lookup lost as well, nothing is known, so the result is undefined rather than the
  // refusal. Only a lookup that is itself refused turns the refusal into code 0.
  server.lose(address_detail)
  expect(await remove(5)).toBeUndefined()
  server.answer(address_detail, { code: 1, msg: '地址不存在' })
  expect(await remove(5)).toMatchObject({ code: 0 })
})
