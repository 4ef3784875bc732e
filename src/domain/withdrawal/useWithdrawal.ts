/*
 * Runs a withdrawal form from the loaded offer to the way back to the page before. The offer names
 * the accounts, the limits and a cash_no that goes out with the request. A number sent without an
 * answer is remembered, and the next loaded offer settles it: the same number means the request
 * may go out again, another one that it has arrived. Success by either way ends in the same place
 * and closes the form for good.
 */
import type { Reply } from '@contract/api/endpoint'
import { isPayoutAccount } from '@contract/wire/payoutAccount'
import { reactive, watch } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { parseYuan } from '@/domain/money'
import { answerToTap } from '@/domain/server/answerToTap'
import { navigateBack, onShow, usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'
import type { AccountForm, PayoutTarget, WithdrawalKind, WithdrawalOffer } from './withdrawalKind'

const empty = (): AccountForm => ({ name: '', account: '', bank: '' })

/** The form by which somebody takes out what he has earned. */
export function useWithdrawal<Answer extends Reply>({ ask, offer: read, send, owned, done }: WithdrawalKind<Answer>) {
  const page = usePage()
  const offer = createLoader({ ask, read: ({ data }) => (data ? read(data) : undefined) })
  onShow(() => void offer.load())

  const form = reactive({ pic: '', cut: undefined as number | undefined, accounts: {} as Record<number, AccountForm> })
  /** The number of a withdrawal that went out and is still without an answer. */
  let unanswered: string | undefined

  // Until a choice is made, or if the chosen type is no longer offered, the first target counts.
  const target = () => offer.record?.targets.find(({ type }) => type === form.cut) ?? offer.record?.targets[0]
  // The first look at a type creates its empty form, so what is typed is kept for each type
  // separately.
  const account = ({ type }: PayoutTarget) => (form.accounts[type] ??= empty())

  // Finds the first thing wrong, in a fixed order. With least 10, most 100 and money 50, an amount
  // of 5 meets the minimum, 200 the daily limit and 60 the lack of money; the account is looked at
  // only after that.
  function wrong({ least = 0, most, money }: WithdrawalOffer, chosen: PayoutTarget) {
    const amount = parseYuan(form.pic)
    if (!amount) return '请输入提现金额'
    if (amount < parseYuan(least)) return `最少提现金额￥${least}`
    if (most !== undefined && amount > parseYuan(most)) return `每日最大提现金额￥${most}`
    if (amount > parseYuan(money)) return `${owned}不足`
    const given = account(chosen)
    const missing = chosen.fields.find(({ key }) => !given[key].trim())
    if (missing) return missing.placeholder
    return chosen.kind && !isPayoutAccount(chosen.kind, given.account) ? `${chosen.name}账号不正确，请核对` : ''
  }

  const submintBtn = oneAtATime(async () => {
    // Whether the last one has arrived is known before another goes out.
    if (unanswered && (await offer.load()) !== 'loaded') return
    const chosen = target()
    // The watcher below runs synchronously, so if the reload brought a new number isOver is
    // already true here and the money is not asked for twice.
    if (!offer.record || !chosen || isOver) return
    const title = wrong(offer.record, chosen)
    if (title) return void showToast({ title })
    const { cash_no } = offer.record
    // Noted before sending, so that it is still there if no answer comes. Any reply clears it, a
    // refusal too.
    unanswered = cash_no
    const reply = await answerToTap(send({ money: form.pic, type: chosen.type, cash_no, ...account(chosen) }))
    if (reply) unanswered = undefined
    if (reply?.code === 0) return end()
    if (reply) await showToast({ title: reply.msg ?? '' })
    void offer.load()
  })

  let isOver = false
  async function end() {
    // Both the reply and the watcher can lead here, and only the first may show the toast and go
    // back.
    if (isOver) return
    isOver = true
    await showToast({ title: done })
    await navigateBack(1, page)
  }
  // A new number tells that the last withdrawal has arrived after all.
  watch(
    () => offer.record?.cash_no,
    (cash_no) => void (unanswered && cash_no && cash_no !== unanswered && end()),
    { flush: 'sync' },
  )

  function tabCut(type: number) {
    // The old target has to be read before form.cut changes. Choosing the same one again keeps
    // what was typed.
    const left = target()
    if (left?.startsEmpty && left.type !== type) delete form.accounts[left.type]
    form.cut = type
  }

  // A missing offer gives NaN and a negative balance gives 0; both leave the field empty.
  // Otherwise the balance is entered as the server wrote it, so "12.50" keeps its last zero.
  const allPic = () => (form.pic = Math.max(0, Number(offer.record?.money)) ? String(offer.record!.money) : '')

  return { offer, form, target, account, tabCut, allPic, submintBtn }
}
