import { randomInt, randomUUID } from 'node:crypto'
import { smsSignature } from '../../contract/wire/smsSignature'
import { refuse } from '../serve'
import { slice, type World } from '../world'

interface SentCode {
  mobile: string
  code: string
  at: number
}

/** Proves that somebody holds a number, once. */
export interface ProofCode {
  code: string
  until: number
  triesLeft: number
  isSpent: boolean
}

const MINUTE = 60_000
const SIGNED_FOR = 5 * MINUTE
const CODE_LASTS = 5 * MINUTE
const TRIES = 5
export const CODE_OVER = '验证码已失效，请重新获取'

const desk = slice(() => ({
  passes: new Map<string, { mobile: string; until: number }>(),
  /** The last one of each number. */
  proofs: new Map<string, ProofCode>(),
  sent: [] as SentCode[],
}))

export const isMobile = (text: string) => /^1[3-9]\d{9}$/.test(text)

/** A pass is good for one code to one number. */
export function givePass(world: World, mobile: string, signTime: number, sign: string): string {
  if (!isMobile(mobile)) refuse('请填写正确的手机号码')
  const fresh = Math.abs(world.now() - signTime * 1000) < SIGNED_FOR
  if (!fresh || sign !== smsSignature(mobile, signTime, world.smsKey)) refuse('请求已失效，请重新获取')
  const pass = randomUUID()
  desk(world).passes.set(pass, { mobile, until: world.now() + MINUTE })
  return pass
}

export function sendCode(world: World, mobile: string, pass: string) {
  const { passes } = desk(world)
  const given = passes.get(pass)
  passes.delete(pass)
  if (given?.mobile !== mobile || given.until < world.now()) refuse('请求已失效，请重新获取')
  sendNewCode(world, mobile)
}

/** For forms that ask without a pass. */
export function sendFreely(world: World, mobile: string) {
  if (!isMobile(mobile)) refuse('请填写正确的手机号码')
  sendNewCode(world, mobile)
}

function sendNewCode(world: World, mobile: string) {
  const code = String(randomInt(1e6)).padStart(6, '0')
  desk(world).proofs.set(mobile, { code, until: world.now() + CODE_LASTS, triesLeft: TRIES, isSpent: false })
  sendText(world, mobile, code)
}

/** Also for codes that are good for something else than to prove a number. */
export const sendText = (world: World, mobile: string, code: string) =>
  void desk(world).sent.unshift({ mobile, code, at: world.now() })

/** The last code sent to the number, spent or not, until it has expired or been missed too often. */
export function lastCode(world: World, mobile: string) {
  const last = desk(world).proofs.get(mobile)
  return last && last.until >= world.now() ? last : undefined
}

/** Refuses what was said in place of the last code. */
export function missCode(world: World, mobile: string, msg = '验证码不正确'): never {
  const { proofs } = desk(world)
  if (--proofs.get(mobile)!.triesLeft < 1) proofs.delete(mobile)
  refuse(msg)
}

/** Passes once for the last code sent to the number, and refuses everything else. */
export function useCode(world: World, mobile: string, code: string): ProofCode {
  const last = lastCode(world, mobile)
  if (!last || last.isSpent) refuse(CODE_OVER)
  if (last.code !== code) missCode(world, mobile)
  last.isSpent = true
  return last
}

export const sentCodes = (world: World): readonly SentCode[] => desk(world).sent
