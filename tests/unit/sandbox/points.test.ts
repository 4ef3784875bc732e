// @vitest-environment node
import { api } from '@sandbox/api'
import { purseOf } from '@sandbox/funds/accounts'
import { describe, expect, it } from 'vitest'
import { shopper } from './shopper'

const DAY = 86_400_000
const ZHOU = 1002

describe('signing in', () => {
  const { register, explain, integral_detail } = api.integralmall

  it('earns points once a day, and a bonus every seventh day in a row', async () => {
    const zhou = shopper(ZHOU)
    const before = purseOf(zhou.world, ZHOU).points
    const streaks = []
    for (let day = 1; day <= 14; day++) {
      const first = (await zhou.get(register)).data
      expect((await zhou.get(register)).data).toEqual(first)
      streaks.push(first.jiangli ? `${first.continuation}!` : first.continuation)
      zhou.world.moveClock(DAY)
    }
    expect(streaks).toEqual([1, 2, 3, 4, 5, 6, '7!', 8, 9, 10, 11, 12, 13, '14!'])
    expect(purseOf(zhou.world, ZHOU).points - before).toBe(14 * 10 + 2 * 50)

    expect((await zhou.get(explain)).data).toMatchObject({ status: 0, continuation: 14 })
    zhou.world.moveClock(DAY)
    expect((await zhou.get(explain)).data.continuation).toBe(0)
    expect((await zhou.get(register)).data).toEqual({ continuation: 1, jiangli: 0 })
  })

  it('goes by the shop’s midnight', async () => {
    const zhou = shopper(ZHOU)
    const sinceMidnight = (zhou.world.now() + 8 * 3_600_000) % DAY
    zhou.world.moveClock(DAY - sinceMidnight - 60_000)
    await zhou.get(register)
    const { today } = (await zhou.get(explain)).data
    zhou.world.moveClock(120_000)
    const next = (await zhou.get(explain, { month: today.slice(0, 7) })).data
    expect(next).toMatchObject({ status: 0, continuation: 1, days: [today] })
  })

  it('stands in the ledger, whose rows add up to what the user has', async () => {
    const lin = shopper(1001)
    await lin.get(register)
    const rows = async (status: number) => (await lin.get(integral_detail, { status, page: 1 })).data.list
    const all = await rows(0)
    expect(all[0]).toMatchObject({ content_1: '签到奖励', integral: '+10' })
    expect(all.reduce((sum, { integral }) => sum + Number(integral), 0)).toBe(purseOf(lin.world, 1001).points)
  })
})
