import { ask } from '../answers'
import { phone, type PermissionState } from '../phone'

const questions = new Map<string, Promise<PermissionState>>()

/** Asks the person unless he has decided. Whoever asks meanwhile hears the same answer. */
export function askPermission(kind: string): Promise<PermissionState> {
  const known = phone.permissions[kind]
  if (known === 'granted' || known === 'refusedForGood') return Promise.resolve(known)
  const asked = questions.get(kind) ?? question(kind).finally(() => questions.delete(kind))
  questions.set(kind, asked)
  return asked
}

async function question(kind: string): Promise<PermissionState> {
  const answer = await ask('permission', () => import('./PermissionQuestion.vue'), { kind })
  const state = answer === 'allow' ? 'granted' : stateAfterRefusal(phone.permissions[kind])
  phone.permissions[kind] = state
  return state
}

/** An iPhone asks once; Android asks a second time before it takes no for an answer. */
const stateAfterRefusal = (before?: PermissionState): PermissionState =>
  phone.platform === 'ios' || before === 'refused' ? 'refusedForGood' : 'refused'
