import { LOGIN_ENDED } from '@contract/api/endpoint'
import { shallowReactive, watch } from 'vue'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { clickLogin } from '@/domain/session/loginGuard'
import { emitEvent, onEvent } from '@/platform/events'
import { loginStore } from '@/store/login'
import { isSet } from '@/utils/flags'

/** What a shared link says of who shared it. */
interface Promotion {
  distribution_flag: string
  distribution_token: string
}

/** Ties a user to the promoter whose link brought him, after asking when he is tied to another. */
export const promoterBinding = shallowReactive({ showRemindModal: false, begin, bind, cancel })

/** The link that still has to be followed up, and the user who came by it: 0 for whoever logs in next. */
let waiting: { distributionInfo: Promotion; user: number } | undefined

/** Whom the last link has tied to whom. The way back from a login names the same link again. */
let settled = ''
const tieOf = ({ distribution_token }: Promotion) => `${loginStore.userId} ${distribution_token}`

/** Another link has been followed since, of whatever page. */
export function forgetPromotion() {
  waiting = undefined
  settled = ''
}

/** Without a promotion it goes on with the one that waits. */
async function begin(promotion?: Promotion) {
  if (promotion && tieOf(promotion) !== settled) waiting = { distributionInfo: promotion, user: loginStore.userId }
  if (waiting?.user && waiting.user !== loginStore.userId) waiting = undefined
  if (!waiting?.distributionInfo.distribution_flag || !clickLogin()) return
  const reply = await unlessLost(getData(apiTable.national_distribution.check_promoter, 'GET'))
  if (!reply || !waiting || !clickLogin()) return
  if (reply.code === 0 && isSet(reply.data.is_pop)) promoterBinding.showRemindModal = true
  else await bind()
}

async function bind() {
  const followed = waiting
  if (!followed) return void (promoterBinding.showRemindModal = false)
  waiting = undefined
  settled = tieOf(followed.distributionInfo)
  const binding = getData(apiTable.distribution.bind_user, 'POST', followed.distributionInfo)
  const reply = await answerToTap(binding, { showsAtOnce: true })
  promoterBinding.showRemindModal = false
  if (reply?.code === 0) emitEvent('promoterBound')
  if (reply && reply.code !== LOGIN_ENDED) return
  waiting ??= followed
  settled = ''
}

function cancel() {
  promoterBinding.showRemindModal = false
  waiting = undefined
}

// The switch to the home tab, to which the link leads, closes all above it and has to come before the login.
onEvent<Promotion>('promotionFlag', (promotion) => queueMicrotask(() => void begin(promotion)))

// Whoever puts the login off may log in elsewhere, and order before he comes back to the home tab.
watch(
  () => loginStore.userId,
  (user) => {
    promoterBinding.showRemindModal = false
    if (user) void begin()
  },
  { flush: 'sync' },
)
