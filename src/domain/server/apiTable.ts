/*
 * Builds the table of server endpoints that requests pick from.
 */
import { createApiTable } from '@contract/api/apiTable'
import { serverBase } from '@/serverBase'

export const apiTable = /* @__PURE__ */ createApiTable(serverBase)
