import { shallowReactive } from 'vue'
import { permissionPromptFlow, type PermissionTexts } from '@/domain/permissions/permissionPromptFlow'
import { openScanned } from './openScanned'
import { scanCode } from './scanCode'

const cameraTexts: PermissionTexts = {
  popInfos: { title: '相机权限使用说明', content: '仅用于扫描二维码功能' },
  type: 'camare',
  permissionTip: '相机',
}

/** Scans codes for a page, whose `ScanWindows` show what that takes. Without `take` a code leads to what it stands for. */
export function createScanner(take?: (text: string) => unknown) {
  const scanner = shallowReactive({
    /** The code of a work that is shown. */
    work: '',
    permission: permissionPromptFlow({
      kind: 'CAMERA',
      counter: 'refreshFlag',
      texts: cameraTexts,
      asksFirst: true,
      async operation() {
        const text = await scanCode()
        if (!text) return
        if (take) await take(text)
        else await openScanned(text, (code) => void (scanner.work = code))
      },
    }),
    /** Once at a time, however often it is tapped. */
    scan: () => scanner.permission.start(),
  })
  return scanner
}

export type Scanner = ReturnType<typeof createScanner>
