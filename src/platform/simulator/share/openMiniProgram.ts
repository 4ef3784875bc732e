import { coverApp } from '../../appLifecycle'
import { phone } from '../phone'
import { settleUnseen } from '../payment/merchant'
import { openSurface } from '../surfaces'
import { handOver, type MiniProgramLink } from './handOver'

/** Resolves when the person is back in the app. */
export async function openMiniProgram(link: MiniProgramLink) {
  handOver({ kind: 'miniProgram', ...link })
  await coverApp(async () => {
    const given = phone.answers.miniProgram
    if (!given) await openSurface<void>(() => import('./MiniProgram.vue'), { ...link })
    else if (given !== 'back') await settleUnseen(tradeNumberOf(link.path), given)
  })
}

/** Payment mini programs are told which trade to collect. */
export const tradeNumberOf = (path: string) => new URLSearchParams(path.split('?')[1]).get('tradeNo') ?? ''

/** `alipays://platformapi/startapp?appId=…&page=…` starts a mini program in the other app. */
export function miniProgramOfScheme(address: string): MiniProgramLink | undefined {
  const [, scheme, query] = /^(alipays?):\/\/platformapi\/startapp\?(.*)$/i.exec(address) ?? []
  if (!scheme) return undefined
  const options = new URLSearchParams(query)
  return { host: 'alipay', id: options.get('appId') ?? '', path: options.get('page') ?? '' }
}
