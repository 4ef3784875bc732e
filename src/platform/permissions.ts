import { coverApp } from './appLifecycle'
import { askPermission } from './simulator/permissions/askPermission'
import { kindOfAndroidName, permissionKinds } from './simulator/permissions/permissionKinds'
import { phone } from './simulator/phone'
import { openSurface } from './simulator/surfaces'

interface PermissionAnswer {
  granted: string[]
  /** The system will ask again. */
  refused: string[]
  /** Only the settings can change it. */
  refusedForGood: string[]
}

/** 0 when the app holds the Android permission, -1 when it does not. Never asks. */
export async function checkPermission(permission: string): Promise<number> {
  const kind = kindOfAndroidName(permission)
  return kind && phone.permissions[kind.name] === 'granted' ? 0 : -1
}

/** Several permissions that guard the same thing are one question to the person. */
export async function requestPermission(...permissions: string[]): Promise<PermissionAnswer> {
  const answer: PermissionAnswer = { granted: [], refused: [], refusedForGood: [] }
  await Promise.all(
    permissions.map(async (permission) => {
      const kind = kindOfAndroidName(permission)
      answer[kind ? await askPermission(kind.name) : 'refusedForGood'].push(permission)
    }),
  )
  return answer
}

/** Whether the app may know the position, without asking. */
export function locationAuthorisation(): 'authorized' | 'denied' | 'not determined' {
  const state = phone.permissions.location
  if (!state) return 'not determined'
  return state === 'granted' ? 'authorized' : 'denied'
}

let settings: Promise<void> | undefined

/** The system's page of this app's permissions, of which there is one only. Resolves when the person is back. */
export const openPermissionSettings = () =>
  (settings ??= coverApp(() =>
    openSurface<void>(() => import('./simulator/permissions/PermissionSettings.vue')),
  ).finally(() => (settings = undefined)))

/** What has been decided so far, by scope such as `scope.userLocation`. */
export async function getSetting(): Promise<Record<string, boolean>> {
  const decided = permissionKinds.filter((kind) => kind.scope && phone.permissions[kind.name])
  return Object.fromEntries(decided.map((kind) => [kind.scope, phone.permissions[kind.name] === 'granted']))
}

export async function openSetting() {
  await openPermissionSettings()
  return getSetting()
}
