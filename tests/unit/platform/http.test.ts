/*
 * Checks what request hands to fetch for each method and what it makes of the answer. fetch is
 * replaced by sent, whose recorded calls show the address and the body. phone.online is shared, so
 * it is switched on again after each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { request } from '@/platform/http/request'
import { phone } from '@/platform/simulator/phone'

const sent = vi.fn<typeof fetch>()

beforeEach(() => {
  // Builds a new Response for each call, since a body can be read only once.
  sent.mockReset().mockImplementation(async () => new Response('{}'))
  vi.stubGlobal('fetch', sent)
})
afterEach(() => void (phone.online = true))

/**
 * undefined is left out, null becomes an empty value, and the list goes as JSON text. Keys are
 * escaped as well: mobile[0] turns into mobile%5B0%5D.
 */
const data = { a: 'x&y 中', n: null, gone: undefined, list: [{ id: 1 }], 'mobile[0]': 0 }
const fields = 'a=x%26y%20%E4%B8%AD&n=&list=%5B%7B%22id%22%3A1%7D%5D&mobile%5B0%5D=0'
const json = { 'Content-Type': 'application/json' }

// GET moves the data into the query, joined by & where there is one already. POST sends form
// fields unless the header asks for JSON, a text goes as it is, and DELETE sends JSON unasked.
test.each([
  ['GET', '/a', data, undefined, `/a?${fields}`, undefined],
  ['get', '/a?_v=1', { b: 2 }, json, '/a?_v=1&b=2', undefined],
  ['GET', '/a', {}, undefined, '/a', undefined],
  ['post', '/a?_v=1', data, undefined, '/a?_v=1', fields],
  ['POST', '/a', { b: null }, json, '/a', '{"b":null}'],
  ['POST', '/a', 'ready=made', undefined, '/a', 'ready=made'],
  ['DELETE', '/a', { b: [1] }, undefined, '/a', '{"b":[1]}'],
])('%s %s %j is sent in the form of its method', async (method, url, data, header, address, body) => {
  await request({ url, method, data, header })
  expect(sent.mock.calls[0][0]).toBe(address)
  expect(sent.mock.calls[0][1]?.body).toBe(body)
})

// A status such as 500 or 502 does not reject; the caller has to look at it. A body that is no
// JSON comes back as text.
test.each([
  [200, '{"code":0}', { code: 0 }],
  [500, '{"code":1}', { code: 1 }],
  [502, '<html>', '<html>'],
  [200, '', ''],
])('an answer of status %i with %j resolves', async (status, body, data) => {
  sent.mockResolvedValue(new Response(body, { status }))
  expect(await request({ url: '/a' })).toEqual({ status, data })
})

test('a broken connection and a phone that is offline reject with a failure record', async () => {
  sent.mockRejectedValue(new TypeError('refused'))
  await expect(request({ url: '/a' })).rejects.toMatchObject({ errMsg: expect.stringContaining('refused') })
  phone.online = false
  // Forgets the refused call, so that the last check speaks of the offline request alone.
  sent.mockReset()
  await expect(request({ url: '/a' })).rejects.toHaveProperty('errMsg')
  expect(sent).not.toHaveBeenCalled()
})
