/*
 * Examines the request layer with fetch replaced by a mock: how an address, headers and body are
 * built, which replies are handed on, which count as failures, and what the user is told. Replies
 * are real Response objects, and effects are read from storage, the modals, the notice and the
 * shared global data. Each test starts with empty storage apart from the version, and mostly
 * creates a layer of its own, since a layer keeps track of the failure it is telling of.
 */
import type { Endpoint } from '@contract/api/endpoint'
import { beforeEach, expect, test, vi } from 'vitest'
import { isDoubtful } from '@/domain/server/doubtfulReplies'
import { createRequestLayer } from '@/domain/server/request'
import { quietToldFailures } from '@/domain/server/toldFailures'
import { showLoading } from '@/platform/loading'
import { modals } from '@/platform/modal'
import { notice } from '@/platform/notice'
import { clearStorage, setStorage, storageInfo } from '@/platform/storage'
import { globalData } from '@/store/globalData'

const url: Endpoint = 'https://server/api/default/index'
const common = '?store_id=1&_platform=app&_version=3.0.10'
const answer = (text: string, status = 200) => new Response(text, { status })
const server = vi.fn<typeof fetch>()
const flush = () => new Promise((resolve) => setTimeout(resolve))

beforeEach(() => {
  // A body can be read once only, so a new Response is made for each call instead of sharing one.
  server.mockReset().mockImplementation(async () => answer('{"code":0}'))
  vi.stubGlobal('fetch', server)
  clearStorage()
  // The version in the common query is taken from storage, so it has to match the one in the
  // expected text.
  setStorage('version', '3.0.10')
  modals.length = 0
})

const form = 'application/x-www-form-urlencoded'
// Data goes into the query for GET, into a form body for POST in either case of letters, and into
// JSON for PUT. Without a login the token is missing from the query but still sent as an empty
// header; a header left out would be read as null.
test.each([
  ['GET', '', { page: 1 }, `${common}&page=1`, 'application/json', undefined],
  ['GET', 'T1', { page: 1 }, `${common}&access_token=T1&page=1`, 'application/json', undefined],
  ['POST', 'T1', { page: 1 }, `${common}&access_token=T1`, form, 'page=1'],
  ['post', '', undefined, common, form, ''],
  ['PUT', '', { page: 1 }, common, 'application/json', '{"page":1}'],
])('%s with the token "%s"', async (method, token, data, query, type, body) => {
  if (token) setStorage('ACCESS_TOKEN', token)
  await createRequestLayer().getData(url, method, data)
  const [address, init] = server.mock.calls[0]!
  expect(address).toBe(url + query)
  const headers = new Headers(init!.headers)
  expect([headers.get('content-type'), headers.get('token'), init!.body]).toEqual([type, token, body])
})

test.each([
  ['a refusal', '{"code":1,"msg":"库存不足"}', 200, { code: 1, msg: '库存不足' }],
  ['a broken server that still explains itself', '{"code":500}', 500, { code: 500 }],
])('hands on %s', async (_, text, status, reply) => {
  server.mockResolvedValue(answer(text, status))
  expect(await createRequestLayer().getData(url, 'GET')).toEqual(reply)
  expect(modals).toHaveLength(0)
})

// None of these bodies is an object with a reply in it, so even status 200 does not help. All
// three ways of sending reject, but only getData puts up a modal.
test.each([
  ['a gateway’s page', '<html>', 502],
  ['an empty body', '', 200],
  ['null', 'null', 200],
  ['a list', '[]', 200],
])('takes %s for a failed request', async (_, text, status) => {
  server.mockImplementation(async () => answer(text, status))
  const layer = createRequestLayer()
  await expect(layer.lookUp(url, 'GET')).rejects.toThrow()
  await expect(layer.report(url, 'POST')).rejects.toThrow()
  expect(modals).toHaveLength(0)
  await expect(layer.getData(url, 'GET')).rejects.toThrow()
  expect(modals).toHaveLength(1)
})

// A reply with a code settles the matter at status 200 or 404. A code with status 500, or an
// object without any code, leaves it open whether the server acted, though the caller still
// receives the reply.
test.each([
  ['{"code":1,"msg":"库存不足"}', 200, false],
  ['{"code":404}', 404, false],
  ['{"code":1,"msg":"系统繁忙"}', 500, true],
  ['{"name":"Exception"}', 200, true],
])('of %s with status %i it is %s that the server may have acted', async (text, status, isOpen) => {
  server.mockResolvedValue(answer(text, status))
  const reply = await createRequestLayer().getData(url, 'POST')
  expect(reply).toEqual(JSON.parse(text))
  expect(isDoubtful(reply)).toBe(isOpen)
})

// Code -1 empties the storage and sets cart_num from 3 to 0 only if the token sent is still the
// stored one. With T1 sent and T2 stored meanwhile, the newer login and the colour stay.
test.each([
  ['the present login', 'T1', 'T1', []],
  ['an older login', 'T1', 'T2', ['ACCESS_TOKEN', 'COLOR']],
  ['a visitor', '', '', ['COLOR']],
])('-1 to a request of %s', async (_, sent, stored, kept) => {
  clearStorage()
  setStorage('COLOR', 'red')
  if (sent) setStorage('ACCESS_TOKEN', sent)
  globalData.cart_num = 3
  // The answer is held back so that the token can change while the request is under way. The
  // request must have taken its token by the time getData returns, or the second case would send
  // T2.
  let arrive: (response: Response) => void = () => {}
  server.mockReturnValue(new Promise((resolve) => (arrive = resolve)))
  const reply = createRequestLayer().getData(url, 'GET')
  if (stored) setStorage('ACCESS_TOKEN', stored)
  arrive(answer('{"code":-1}'))
  expect(await reply).toEqual({ code: -1 })
  expect(storageInfo().keys.sort()).toEqual(kept)
  expect(globalData.cart_num).toBe(kept.length ? 3 : 0)
})

test('a report belongs to the login that it was made under', async () => {
  setStorage('ACCESS_TOKEN', 'T1')
  const sent = createRequestLayer().report(url, 'POST')
  // Storage is emptied before the report is awaited, so T1 can appear in the address and the
  // header only if it was taken at the call.
  clearStorage()
  await sent
  const [address, init] = server.mock.calls[0]!
  expect([address, new Headers(init!.headers).get('token')]).toEqual([expect.stringContaining('access_token=T1'), 'T1'])
})

test('a report goes out at once when the app is going to the background', async () => {
  // The page reads as hidden once, and nothing is awaited before the check: fetch has to be called
  // within report itself.
  vi.spyOn(document, 'hidden', 'get').mockReturnValueOnce(true)
  void createRequestLayer().report(url, 'POST')
  expect(server).toHaveBeenCalledOnce()
})

// Two failures at the same moment share one modal, but a second layer tells of its own failure,
// which makes two.
test('tells of one failure at a time in each layer', async () => {
  server.mockRejectedValue(new TypeError('refused'))
  const pages = createRequestLayer()
  const videos = createRequestLayer()
  const fail = (layer = pages) => expect(layer.getData(url, 'GET')).rejects.toThrow('refused')
  await Promise.all([fail(), fail()])
  expect(modals).toHaveLength(1)
  await fail(videos)
  expect(modals).toHaveLength(2)
  modals[0]!.answer(true)
  // Gives the promise callbacks that follow the modal's answer a turn before the next failure.
  await flush()
  await fail()
  expect(modals).toHaveLength(2)
})

// Silence depends on the address as well as the form: getData_silent shows no modal for buy-data
// but one for the other address, while lookUp shows none here.
test.each([
  ['getData_silent', 'https://server/api/default/buy-data', 0],
  ['getData', 'https://server/api/default/buy-data', 1],
  ['getData_silent', url, 1],
  ['lookUp', url, 0],
] as const)('%s of %s failing shows %i modals', async (send, address, count) => {
  server.mockRejectedValue(new TypeError('refused'))
  const log = vi.spyOn(console, 'info').mockReturnValue()
  setStorage('ACCESS_TOKEN', 'T1')
  showLoading()
  await expect(createRequestLayer()[send](address, 'GET')).rejects.toThrow()
  expect(notice.value).toBeUndefined()
  expect(modals).toHaveLength(count)
  // The logged link ends with the common query, so the token T1, though stored, does not get into
  // the log.
  expect(log).toHaveBeenCalledWith('失败链接', address + common)
})

test('only the silent form ends the loading notice with the answer', async () => {
  const layer = createRequestLayer()
  showLoading()
  await layer.getData(url, 'GET')
  expect(notice.value?.kind).toBe('loading')
  await layer.getData_silent(url, 'GET')
  expect(notice.value).toBeUndefined()
})

test('a failed request that nobody waits for raises no alarm, a fault in the code does', async () => {
  server.mockRejectedValue(new TypeError('refused'))
  // The error object itself is caught, as the handler has to recognise this very failure when it
  // is raised again.
  const failure = await createRequestLayer().getData(url, 'GET').catch((error: unknown) => error)
  quietToldFailures(window)
  const raised = (reason: unknown) =>
    window.dispatchEvent(Object.assign(new Event('unhandledrejection', { cancelable: true }), { reason }))
  // dispatchEvent returns false if a listener called preventDefault, which works only because the
  // event is cancelable. False therefore means that the alarm was suppressed.
  expect(raised(failure)).toBe(false)
  expect(raised(new Error('a fault'))).toBe(true)
})
