import { phone } from '../phone'
import type { PaymentResult } from '../answers'

/** What the payment service knows of an order from the merchant's server. */
export interface Bill {
  /** In yuan, with two decimals. */
  amount: string
  subject: string
}

const SERVICE = '/sandbox/payments'

export async function billOf(orderInfo: string): Promise<Bill> {
  return (await call(`?${new URLSearchParams({ orderInfo })}`)).json()
}

/** Payment services report to the merchant's server; the app's word counts for nothing. */
export async function settlePayment(orderInfo: string, result: PaymentResult) {
  if (result === 'unanswered') return
  await call('/settle', {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ orderInfo, result }),
  })
}

/** For an answer given beforehand: without a screen nobody can try again, so a failure ends like a person who left. */
export async function settleUnseen(orderInfo: string, result: PaymentResult): Promise<PaymentResult> {
  try {
    await settlePayment(orderInfo, result)
    return result
  } catch (error) {
    console.error(error)
    return 'unanswered'
  }
}

async function call(path: string, init?: RequestInit) {
  if (!phone.online) throw new Error('网络不可用，请检查网络后重试')
  const reply = await fetch(SERVICE + path, init)
  if (!reply.ok) {
    const { error = '支付服务暂时没有响应，请稍后重试' } = await reply.json().catch(() => ({}))
    throw new Error(error)
  }
  return reply
}
