import { type CDPSession, expect, type JSHandle, type Locator, type Page } from '@playwright/test'
import type { PaymentResult } from '@/platform/simulator/answers'
import type { PhoneControls } from '@/platform/simulator/phoneControls'
import type { Sandbox } from '@sandbox/createSandbox'
import { sentCodes } from '@sandbox/sms/codes'
import { addressOf, launchApp, type Launch } from '../../scripts/support/launch'

const HOUR = 3_600_000
const DAY = 24 * HOUR

const paymentChoices: Record<PaymentResult, string> = {
  paid: '确认支付',
  cancelled: '取消支付',
  unanswered: '不作答，直接离开',
}

/** The app on a phone, as a person uses it. */
export class PhoneApp {
  /** The page in front. */
  readonly front: Locator
  /** The toast or loading notice that shows. */
  readonly notice: Locator
  private readonly troubles: string[] = []
  private readonly allowed: RegExp[] = []
  private pending = 0
  private motion?: Promise<CDPSession>

  constructor(
    readonly page: Page,
    private readonly address: string,
    /** The server's world of this journey, with its levers. */
    readonly sandbox: Sandbox,
  ) {
    this.front = page.locator('.page-frame:not(.page-frame--covered)').last()
    this.notice = page.locator('.feedback').getByRole('status')
    page.on('request', () => this.pending++)
    page.on('requestfinished', () => this.pending--)
    page.on('requestfailed', () => this.pending--)
    // The browser forgets it with each document. A page that closes has no use for it.
    page.on('load', () => void this.hurryMotion(20).catch(() => undefined))
    page.on('pageerror', (error) => this.troubles.push(`script error: ${error.stack ?? error.message}`))
    page.on('console', (message) => {
      if (message.type() === 'error') this.troubles.push(`${message.text()} (${message.location().url})`)
    })
  }

  /** Starts the app, at a page link or as from its icon. */
  async launch(link = '', options: Launch = {}) {
    await launchApp(this.page, this.address, link, options)
  }

  /** Types a page's address into the running app, which opens it above the others. */
  async visit(link: string) {
    await this.page.goto(addressOf(this.address, link))
  }

  /** Moves the shop's clock on to this hour of its day, of tomorrow's if need be: flash sales run by it. */
  waitForHour(hour: number) {
    const sinceMidnight = (this.sandbox.world.now() + 8 * HOUR) % DAY
    this.sandbox.levers.moveClock((hour * HOUR - sinceMidnight + DAY) % DAY)
  }

  /** What can happen to the phone, which the app hands out once it stands. */
  async controls() {
    return (await this.page.waitForFunction(() => window.phoneControls)) as JSHandle<PhoneControls>
  }

  /** Pages and pop-ups move so many times as fast as for a person. */
  async hurryMotion(playbackRate: number) {
    this.motion ??= this.page.context().newCDPSession(this.page)
    const motion = await this.motion
    await motion.send('Animation.enable')
    await motion.send('Animation.setPlaybackRate', { playbackRate })
  }

  /** Waits until the app has asked for nothing for a moment, and for whatever it puts off no longer than `pause`. */
  async settle(pause = 0) {
    if (pause) await this.rest(pause)
    for (let quiet = 0; quiet < 3; quiet = this.pending ? 0 : quiet + 1) await this.rest(40)
  }

  /** Lets time pass for the app itself: on a busy machine its own timers are late, too. */
  private async rest(ms: number) {
    const pass = (time: number) =>
      new Promise<void>((resolve) => setTimeout(() => requestIdleCallback(() => resolve(), { timeout: 1000 }), time))
    // A page that loads anew takes the timer with it.
    await this.page.evaluate(pass, ms).catch(() => this.page.waitForTimeout(ms))
  }

  /** Drags a finger over the middle of something, on which it may rest at first, in ms. */
  async drag(target: Locator, x: number, y: number, rest = 0) {
    // A page that is still sliding in would carry the target away from the finger.
    await (await target.elementHandle())!.waitForElementState('stable')
    const box = (await target.boundingBox())!
    const finger = await this.page.context().newCDPSession(this.page)
    const at = (part: number) => [{ x: box.x + box.width / 2 + x * part, y: box.y + box.height / 2 + y * part }]
    await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: at(0) })
    if (rest) await this.page.waitForTimeout(rest)
    for (const part of [0.5, 1]) {
      await finger.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: at(part) })
    }
    await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  }

  /** Rests a finger on something. */
  async hold(target: Locator) {
    await target.scrollIntoViewIfNeeded()
    const box = (await target.boundingBox())!
    const finger = await this.page.context().newCDPSession(this.page)
    const touchPoints = [{ x: box.x + box.width / 2, y: box.y + box.height / 2 }]
    await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints })
    await this.page.waitForTimeout(700)
    await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  }

  /** Waits until this page is in front and, where it sells something, knows the price. */
  async expectPage(path: string) {
    await expect(this.front).toHaveAttribute('data-route', path.replace(/^\//, ''))
    await expect(this.front.locator('footer[aria-busy=true]')).toHaveCount(0)
  }

  /** Buys the goods whose page is in front, as its sheet proposes it or as `choose` changes that. */
  async buyNow(choose?: (sheet: Locator) => Promise<unknown>) {
    const buy = this.front.getByRole('toolbar', { name: '购买' }).getByRole('button', { name: '立即购买', exact: true })
    await buy.click()
    await choose?.(this.front.getByRole('dialog'))
    // A double tap buys nothing.
    await this.settle(300)
    await buy.click()
    await this.expectPage('/pages/confirmOrder/confirmOrder')
  }

  async expectToast(text: string | RegExp) {
    await expect(this.notice).toHaveText(text)
  }

  /** A clock on a page that nobody sees stands still. The journey has installed the browser's own. */
  async expectStill(clock: Locator) {
    const before = await clock.textContent()
    await this.page.clock.runFor(2500)
    await expect(clock).toHaveText(before!)
  }

  /** Waits for a system dialog or modal with this text and taps one of its buttons. */
  async answer(text: string | RegExp, choice: string) {
    const dialog = this.page.getByRole('dialog').filter({ hasText: text })
    await dialog.getByRole('button', { name: choice, exact: true }).click()
    await expect(dialog).toBeHidden()
  }

  /** Registers somebody on the login page, who then skips the question for his interests. */
  async register(mobile: string) {
    const { front, sandbox } = this
    const codes = () => sentCodes(sandbox.world).filter((sent) => sent.mobile === mobile)
    await front.getByPlaceholder('请输入手机号').fill(mobile)
    await front.getByRole('button', { name: '获取验证码' }).click()
    await expect.poll(() => codes().length).toBe(1)
    await front.getByPlaceholder('请输入验证码').fill(codes()[0]!.code)
    await front.getByRole('checkbox', { name: '同意协议' }).click()
    await front.getByRole('button', { name: '登录', exact: true }).click()
    await front.getByRole('button', { name: '跳过' }).click()
  }

  /** Answers in the payment app that the app has opened. */
  async settlePayment(result: PaymentResult) {
    await this.page.getByRole('button', { name: paymentChoices[result], exact: true }).click()
  }

  /** For journeys in which something has to go wrong. */
  allowTrouble(pattern: RegExp) {
    this.allowed.push(pattern)
  }

  /** Fails on what has gone wrong since the last look. */
  assertNoTrouble(place = 'the journey') {
    const { missing } = this.sandbox
    const troubles = [...this.troubles.splice(0), ...[...missing].map((endpoint) => `nothing serves ${endpoint}`)]
    missing.clear()
    const unexpected = troubles.filter((text) => !this.allowed.some((allowed) => allowed.test(text)))
    expect(unexpected, `troubles in ${place}`).toEqual([])
  }
}
