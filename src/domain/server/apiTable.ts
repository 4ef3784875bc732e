import { createApiTable } from '@contract/api/apiTable'
import { settings } from '@/settings'

export const apiTable = /* @__PURE__ */ createApiTable(settings.serverBase)
