import { shallowReactive } from 'vue'
import type { ConnectStep } from './usePairing'

type PreviewStep = ConnectStep | 'pairingFailed'

export const mockSteps: { key: PreviewStep; label: string }[] = [
  { key: 'guide', label: '1引导' },
  { key: 'searching', label: '2查找中' },
  { key: 'found', label: '3查找到' },
  { key: 'notfound', label: '4未找到' },
  { key: 'pairing', label: '5配对中' },
  { key: 'pairingFailed', label: '6配对失败' },
  { key: 'connected', label: '7已连接' },
]

const mockDevices = [
  { name: 'QV-RD61', address: 'A4:C1:38:00:61:01', mac: 'A4:C1:38:00:61:01', rssi: -72 },
  { name: 'QV-SQ20', address: 'A4:C1:38:00:20:02', mac: 'A4:C1:38:00:20:02', rssi: -58 },
]

/** Where no watch can be met, as in a web browser, the steps are chosen by hand. */
export function createPairingPreview() {
  const preview = shallowReactive({
    mockStep: 'guide' as PreviewStep,
    mockDeviceCount: 2,
    /** Only the step that lists watches has any. */
    get devices() {
      return preview.mockStep === 'found' ? mockDevices.slice(0, preview.mockDeviceCount) : undefined
    },
    onMockStepClick(key: PreviewStep) {
      preview.mockStep = key
      if (key === 'found' && !preview.mockDeviceCount) preview.mockDeviceCount = 2
    },
  })
  return preview
}

export type PairingPreview = ReturnType<typeof createPairingPreview>
