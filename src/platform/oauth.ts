/*
 * Signs a person in with a provider the phone offers. `authorise` checks that the provider is
 * available, asks the person on that provider's screen, and builds the provider's own kind of
 * record from the identity chosen there.
 */
import { coverApp } from './appLifecycle'
import { PhoneFailure } from './failure'
import { ask } from './simulator/answers'
import { phone } from './simulator/phone'

export type LoginProvider = 'weixin' | 'apple'

export interface WeChatAuthorisation {
  openid: string
  unionid: string
  access_token: string
  expires_in: number
  scope: string
}

export interface AppleAuthorisation {
  user: string
  fullName: string
  identityToken: string
}

interface Authorisations {
  weixin: WeChatAuthorisation
  apple: AppleAuthorisation
}

/** What a person can sign in with on this phone. */
export async function getLoginProviders(): Promise<LoginProvider[]> {
  // An iOS phone with WeChat offers both, in the order `weixin`, `apple`; another platform without
  // WeChat offers an empty list.
  const providers: LoginProvider[] = phone.weChatInstalled ? ['weixin'] : []
  return phone.platform === 'ios' ? [...providers, 'apple'] : providers
}

/** Rejects when the person declines or the provider is missing. */
export async function authorise<Provider extends LoginProvider>(provider: Provider): Promise<Authorisations[Provider]> {
  const providers = await getLoginProviders()
  if (!providers.includes(provider)) throw new PhoneFailure(`login:fail ${provider} is not available`)
  // Only the WeChat screen goes through `coverApp`; the Apple one is asked for directly. An empty
  // answer from either counts as cancelling.
  const identity = provider === 'weixin' ? await askWeChat() : await askApple()
  if (!identity) throw new PhoneFailure('login:fail cancel')
  return authorisations[provider](identity)
}

const askWeChat = () => coverApp(() => ask('weixin', () => import('./simulator/oauth/WeChatAuthorisation.vue')))
const askApple = () => ask('apple', () => import('./simulator/oauth/AppleAuthorisation.vue'))

/**
 * The ids depend on the identity alone, so the same person is recognised at the next login, while
 * the tokens are new each time. A new provider needs an entry here and in `Authorisations`.
 */
const authorisations: { [Provider in LoginProvider]: (identity: string) => Authorisations[Provider] } = {
  weixin: (identity) => ({
    openid: `openid-${identity}`,
    unionid: identity,
    access_token: crypto.randomUUID(),
    expires_in: 7200,
    scope: 'snsapi_userinfo',
  }),
  apple: (identity) => ({ user: identity, fullName: '', identityToken: crypto.randomUUID() }),
}
