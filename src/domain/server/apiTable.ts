import { createApiTable } from '@contract/api/apiTable'
import { settings } from '@/settings'

export const apiTable = createApiTable(settings.serverBase)
