import { beforeEach, expect, test, vi } from 'vitest'
import { goOnAfterLogin } from '@/domain/session/afterLogin'
import { loginStore } from '@/store/login'

const phone = vi.hoisted(() => ({ stack: [] as { route: string; write: () => void }[], way: [] as string[] }))

vi.mock('@/platform/pages', () => {
  const step = (name: string) => async (to: string | number) => ({ ok: !!phone.way.push(`${name} ${to}`) })
  return {
    getPages: () => phone.stack,
    ...Object.fromEntries(['navigateBack', 'navigateTo', 'reLaunch', 'redirectTo', 'switchTab'].map((name) => [name, step(name)])),
  }
})

const user = { id: 1, nickname: '', avatar_url: '', binding: '', access_token: 'T', is_new: 0 }
const asked = { is_switch_hobby: 1, is_hobby: 2, is_choice_hobby: 2 }
const [START, LOGIN, BINDING, GOODS] = [
  'pages/startPage/index',
  'pages/login/login',
  'pages/login/binding/binding',
  'pages/goods/goods',
]
const HOME = 'switchTab /pages/index/index'

beforeEach(() => {
  phone.way = []
})

test.each([
  [[GOODS, LOGIN], {}, '', ['refreshData', 'navigateBack 1']],
  [[GOODS, LOGIN, BINDING], {}, '', ['refreshData', 'navigateBack 2']],
  [[GOODS, LOGIN], asked, '', ['reLaunch /pages/interest/interest']],
  [[GOODS, LOGIN], { ...asked, is_hobby: 1 }, '', ['refreshData', 'navigateBack 1']],
  [[LOGIN], {}, '', [HOME]],
  [[LOGIN], {}, '/pages/goods/goods?id=5', [HOME, 'navigateTo /pages/goods/goods?id=5']],
  [[START, LOGIN], {}, '/pages/goods/goods?id=5', [HOME, 'navigateTo /pages/goods/goods?id=5']],
  [[GOODS, LOGIN, GOODS], {}, '', []],
])('from %j with %o and the waiting link "%s"', async (routes, interests, url, way) => {
  phone.stack = routes.map((route) => ({ route, write: () => phone.way.push('refreshData') }))
  loginStore.SET_OPEN_URL_INFO({ url })
  await goOnAfterLogin({ ...user, ...interests })
  expect(phone.way).toEqual(way)
})
