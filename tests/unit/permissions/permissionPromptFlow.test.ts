/*
 * Tests the flow that explains a permission before the system asks for it, and the Android helpers
 * beneath it. start either runs the operation at once, or shows the explanation and goes on after
 * a delay, or leads to the settings when the permission was asked for before. Permissions are set
 * on the simulated phone, and the answers to a request come from a mock. The counters in
 * permissionRefresh remember earlier requests across tests, so tests that share a counter set it
 * back to 0.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { androidPermissionManager, requestAndroidPermissionState } from '@/domain/permissions/androidPermissions'
import { permissionPromptFlow, shootingTexts, storageTexts } from '@/domain/permissions/permissionPromptFlow'
import { openPermissionSettings, requestPermission } from '@/platform/permissions'
import { phone } from '@/platform/simulator/phone'
import { permissionRefresh } from '@/store/permissionRefresh'

// The rest of the module stays real. requestPermission has no answer of its own, so a test whose
// flow asks has to supply one first.
vi.mock('@/platform/permissions', async (original) => ({
  ...(await original<object>()),
  openPermissionSettings: vi.fn(async () => {}),
  requestPermission: vi.fn(),
}))

beforeEach(() => {
  vi.useFakeTimers()
  vi.mocked(openPermissionSettings).mockClear()
  phone.platform = 'android'
  phone.permissions = {}
})

function prepare() {
  let close = () => {}
  // The operation stays open until close is called, as a system dialog would. Tests therefore must
  // not await a start that reaches it before closing.
  const operation = vi.fn(() => new Promise<void>((resolve) => (close = resolve)))
  const flow = permissionPromptFlow({ kind: 'STORAGE', counter: 'refreshFlagByUI', texts: storageTexts, operation })
  const shown = () => [flow.prompt.showPop, flow.prompt.locationMask]
  // close is wrapped because the variable gets its real function only when the operation runs.
  // Handing out the variable itself would hand out the empty one.
  return { ...flow, operation, shown, close: () => close() }
}

test.each([
  ['on an iPhone', () => void (phone.platform = 'ios')],
  ['with the permission', () => void (phone.permissions.photos = 'granted')],
])('goes ahead at once %s', async (_, arrange) => {
  arrange()
  const { start, operation, shown } = prepare()
  void start()
  await vi.advanceTimersByTimeAsync(0)
  expect([operation.mock.calls.length, shown()]).toEqual([1, [false, false]])
})

test('explains first, lets the system ask once, and leads to the settings from then on', async () => {
  const { start, operation, shown, close, goSet } = prepare()
  void start()
  await vi.advanceTimersByTimeAsync(599)
  // A second start during the delay must not lead to a second operation, so the count is still 1
  // after 1599 ms. The explanation stays up until the operation ends.
  void start()
  expect([operation.mock.calls.length, shown()]).toEqual([0, [true, false]])
  await vi.advanceTimersByTimeAsync(1000)
  expect([operation.mock.calls.length, shown()]).toEqual([1, [true, false]])
  close()
  await vi.advanceTimersByTimeAsync(0)
  expect(shown()).toEqual([false, false])

  // This start finds that the system has been asked before. It leaves the operation alone and
  // raises the mask that leads to the settings.
  await start()
  expect([operation.mock.calls.length, shown()]).toEqual([1, [true, true]])
  goSet()
  // The second tap comes when the prompt is already closed and must not open the settings again.
  goSet()
  expect([vi.mocked(openPermissionSettings).mock.calls.length, shown()]).toEqual([1, [false, false]])
})

const answers = { granted: ['camera'], refused: [], refusedForGood: [] }
test('asks for the camera itself, and leads to the settings after a no', async () => {
  const operation = vi.fn(async () => {})
  const { prompt, start } = permissionPromptFlow({
    kind: 'CAMERA',
    counter: 'refreshFlag',
    texts: storageTexts,
    operation,
    asksFirst: true,
  })
  const shown = () => [prompt.showPop, prompt.locationMask, operation.mock.calls.length]
  // With asksFirst the flow requests the permission itself and runs the operation after a yes. The
  // operation still waits: it has not run at 599 ms, but has by 1599 ms.
  vi.mocked(requestPermission).mockResolvedValueOnce(answers)
  void start()
  await vi.advanceTimersByTimeAsync(599)
  expect(shown()).toEqual([false, false, 0])
  await vi.advanceTimersByTimeAsync(1000)
  expect(shown()).toEqual([false, false, 1])

  // Set back so that the next start asks the system again. It is then the refusal, not the memory
  // of an earlier request, that raises the mask.
  permissionRefresh.counters.refreshFlag = 0
  vi.mocked(requestPermission).mockResolvedValueOnce({ ...answers, granted: [], refused: ['camera'] })
  await start()
  expect(shown()).toEqual([true, true, 1])
})

const twoPermissions = () =>
  permissionPromptFlow({
    kind: 'STORAGE',
    texts: storageTexts,
    besides: { kind: 'CAMERA', texts: shootingTexts },
    counter: 'refreshFlagByAp',
    operation: async () => {},
    asksFirst: true,
  })

// Only what is missing is asked for. With both missing, storage is explained first and both names
// go out in a single request, as separate arguments, which is why lastCall is a flat list.
test.each([
  [{ photos: 'granted' }, '相机', ['android.permission.CAMERA']],
  [{ camera: 'granted' }, '存储', ['android.permission.READ_EXTERNAL_STORAGE']],
  [{}, '存储', ['android.permission.READ_EXTERNAL_STORAGE', 'android.permission.CAMERA']],
] as const)('of two permissions with %o explains %s and asks for %o', async (permissions, told, asked) => {
  phone.permissions = permissions
  vi.mocked(requestPermission).mockClear().mockResolvedValueOnce(answers)
  permissionRefresh.counters.refreshFlagByAp = 0
  const { prompt, start } = twoPermissions()
  void start()
  await vi.advanceTimersByTimeAsync(1000)
  expect([prompt.permissionTip, vi.mocked(requestPermission).mock.lastCall]).toEqual([told, asked])
})

test('of two permissions names the one that was refused', async () => {
  // The phone's state changes while the request is open: storage is granted and the camera
  // refused. The flow has to look again afterwards, or it would go on naming storage, which it
  // explains first.
  vi.mocked(requestPermission).mockImplementationOnce(async () => {
    phone.permissions = { photos: 'granted', camera: 'refused' }
    return { ...answers, refused: ['camera'] }
  })
  permissionRefresh.counters.refreshFlagByAp = 0
  const { prompt, start } = twoPermissions()
  await start()
  expect([prompt.locationMask, prompt.permissionTip, prompt.popInfos.title]).toEqual([true, '相机', '相机权限使用说明'])
})

// Nothing is granted on the phone in any row. Android reports that as it is, while Bluetooth on an
// iPhone counts as granted without a record.
test.each([
  ['android', 'CAMERA', false],
  ['android', 'BLUETOOTH', false],
  ['ios', 'BLUETOOTH', true],
] as const)('on %s %s counts as granted: %s', async (platform, kind, granted) => {
  phone.platform = platform
  expect(await androidPermissionManager(kind)).toBe(granted)
})

const none = { granted: [], refused: [], refusedForGood: [] }
// A grant reads as 1, a refusal as 0 and a lasting refusal as -1. An answer with three empty lists
// counts as an ordinary refusal.
test.each([
  [{ ...none, granted: ['a'] }, 1],
  [{ ...none, refused: ['a'] }, 0],
  [{ ...none, refusedForGood: ['a'] }, -1],
  [none, 0],
])('reads %o as %s', async (answer, state) => {
  vi.mocked(requestPermission).mockResolvedValue(answer)
  expect(await requestAndroidPermissionState('a')).toBe(state)
})
