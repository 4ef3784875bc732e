/*
 * Walks through the storefront as the app does: decorated pages, the list of what a visitor may
 * like, search and categories. Pages are searched for texts wherever they are nested, and links
 * and pictures are held against the app's page registry and the sandbox's gallery. Lists are read
 * page by page to the end, because repeats and breaks in order show only across pages.
 */
import type { DecoratedPage } from '@contract/records/decoratedPage'
import type { LikedEntry } from '@contract/records/goodsLists'
import { pageRegistry } from '@/registry'
import { api } from '@sandbox/api'
import { findGoods } from '@sandbox/catalogue/goods'
import { drawingAt } from '@sandbox/pictures/gallery'
import { describe, expect, it } from 'vitest'
import { shopper } from './shopper'

/**
 * Gathers every string in a value at any depth. A string that begins with a bracket or brace is
 * read as JSON and searched in turn, so '["/pages/a"]' yields "/pages/a".
 */
const textsIn = (value: unknown): string[] => {
  if (typeof value === 'string') return /^[[{]/.test(value) ? textsIn(JSON.parse(value)) : [value]
  return value && typeof value === 'object' ? Object.values(value).flatMap(textsIn) : []
}

describe('decorated pages', () => {
  it.each([-1, 2, 3, 4, 5])('%i has only pictures that exist and links that lead somewhere', async (page_id) => {
    const { get } = shopper()
    const { data } = await get(api.default.index, { page_id })
    const texts = [...new Set(textsIn(data))]
    // The registry keeps its paths without the leading slash that links have.
    const paths = new Set(pageRegistry.map(({ path }) => `/${path}`))
    const links = texts.filter((text) => text.startsWith('/pages/'))
    // The query is cut off before the lookup. Comparing with an empty list makes a failure show
    // the dead links themselves.
    expect(links.filter((link) => !paths.has(link.split('?')[0]))).toEqual([])
    // A link to a decorated page needs more than a known path: the page it names must open too.
    for (const link of links.filter((text) => text.includes('page_id='))) {
      expect((await get(api.default.index, { page_id: link.split('page_id=')[1] })).code, link).toBe(0)
    }
    const pictures = texts.filter((text) => text.startsWith('/pictures/'))
    // Without this, a page with no pictures would pass the next check unnoticed.
    expect(pictures.length).toBeGreaterThan(10)
    expect(pictures.filter((picture) => !drawingAt(picture))).toEqual([])
  })

  it('leave out what the shop has taken off sale', async () => {
    const { sandbox, get } = shopper()
    const mentions = async () => textsIn((await get(api.default.index, { page_id: -1 })).data).includes('/pages/goods/goods?id=1014')
    expect(await mentions()).toBe(true)
    sandbox.levers.act('withdraw-goods', { goods_id: '1014' })
    expect(await mentions()).toBe(false)
    expect(await get(api.default.goods, { id: 1014 })).toMatchObject({ code: 1, msg: '商品不存在或已下架' })
  })

  it('reward a user once, however often he asks', async () => {
    const { get, as } = shopper()
    const { page_view } = (await get(api.default.index, { page_id: 4 })).data
    expect(page_view).toMatchObject({ type: 'coupon', sub_price: 20 })
    expect((await get(api.default.receive, { activity_id: 4 })).code).toBe(-1)

    const user = as(1001)
    const coupons = async () => (await user.get(api.coupon.coupon, { status: 0 })).data.list.filter(({ name }) => name === '爸妈健康券')
    // Asking again is answered as a success, yet adds no second coupon.
    for (let asked = 0; asked < 2; asked++) {
      expect((await user.get(api.default.receive, { activity_id: 4, integral: 9999 })).code).toBe(0)
    }
    expect(await coupons()).toHaveLength(1)
    // Once the reward is taken, `page_view` is the string "[]" instead of an object.
    expect((await user.get(api.default.index, { page_id: 4 })).data.page_view).toBe('[]')
  })
})

describe('what a visitor may like', () => {
  const firstPage = (page: DecoratedPage) =>
    page.template.find(({ type }) => type === 'guessLike')!.param as { list: LikedEntry[]; total: number }

  it('comes page by page without repeats, whatever he looks at meanwhile', async () => {
    const { get, post } = shopper(1001)
    const { list, total } = firstPage((await get(api.default.index, { page_id: -1 })).data)
    const entries = [...list]
    // Starts at 2 because the decorated page has already brought the first part, and goes on until
    // a reply says that no more follows.
    for (let page = 2, more = 1; more; page++) {
      // Looking at goods changes what is recommended. Doing it between pages shows that a list
      // once begun keeps its order.
      await post(api.statistics.user_good, { goods_id: entries.at(-1)!.id })
      const { data } = await get(api.default.guess_like_list, { page })
      entries.push(...data.data)
      more = data.is_page_more
    }
    // Ids are unique only together with their type, so both go into the key.
    expect(new Set(entries.map(({ type, id }) => `${type} ${id}`)).size).toBe(total)
    expect(entries).toHaveLength(total)
  })

  it('is more of what he has looked at', async () => {
    // Has looked at nothing yet.
    const { get, post } = shopper(1004)
    // Counts the goods of category 511 on the first page. The type is tested first, as other
    // entries have ids that are not of goods.
    const devices = async () =>
      firstPage((await get(api.default.index, { page_id: -1 })).data).list.filter(
        ({ type, id }) => type === 1 && findGoods(id)!.family.category === 511,
      ).length
    const before = await devices()
    await post(api.statistics.user_good, { goods_id: 5001 })
    expect(await devices()).toBeGreaterThan(before)
  })

  it('shows his hearts and counts them once', async () => {
    const { get, as } = shopper(1001)
    const work = async () => {
      // Turns pages until the work appears, so it relies on work 1 being in the list.
      for (let page = 1; ; page++) {
        const found = (await get(api.default.guess_like_list, { page })).data.data.find(({ type, id }) => type === 2 && id === 1)
        // Repeats the test of the type for TypeScript, which then knows that the hearts are there.
        if (found?.type === 2) return found
      }
    }
    const before = await work()
    await get(api.health.article_like_switch, { article_id: 1 })
    await as(1002).get(api.health.article_like_switch, { article_id: 1 })
    expect(await work()).toMatchObject({ is_give: 1, give_num: Number(before.give_num) + 2 })
    // The endpoint is a switch: two users bring the count from n to n + 2, and the first one
    // asking again takes his own back, leaving n + 1.
    await get(api.health.article_like_switch, { article_id: 1 })
    expect(await work()).toMatchObject({ is_give: 0, give_num: Number(before.give_num) + 1 })
  })
})

describe('a search', () => {
  it.each([
    ['布洛芬', '布洛芬缓释胶囊'],
    ['拉肚子', '蒙脱石散'],
    ['血压计 爸妈', '上臂式电子血压计'],
  ])('for %s finds %s first and says that it fits', async (keyword, name) => {
    const { data } = await shopper().get(api.default.search, { keyword, page: 1, sort: 0 })
    expect(data.list[0].name).toContain(name)
    expect(data.is_match_all).toBe(1)
  })

  it('that nothing fits offers what is near', async () => {
    // The keyword from the table above with more words after it: no full match any longer, but the
    // same goods still come first.
    const { data } = await shopper().get(api.default.search, { keyword: '拉肚子怎么办', page: 1 })
    expect(data.is_match_all).toBe(0)
    expect(data.list[0].name).toContain('蒙脱石散')
  })

  it.each([
    ['by rising price', { sort: 2, sort_type: 0 }, (price: number, before: number) => price >= before],
    ['by falling price', { sort: 2, sort_type: 1 }, (price: number, before: number) => price <= before],
  ])('keeps its order %s over all pages', async (_name, order, fits) => {
    const { get } = shopper()
    const prices: number[] = []
    // How many pages there are is learnt from the replies; the 1 only lets the loop begin.
    for (let page = 1, pages = 1; page <= pages; page++) {
      const { data } = await get(api.default.search, { keyword: '感冒', page, ...order })
      prices.push(...data.list.map(({ price }) => Number(price)))
      pages = data.page_count
    }
    expect(prices.length).toBeGreaterThan(20)
    // The first price has none before it. Each later one is compared with its neighbour, also
    // where two pages meet.
    expect(prices.every((price, i) => !i || fits(price, prices[i - 1]))).toBe(true)
  })
})

it('finds the goods of every category, at every level', async () => {
  const { get } = shopper()
  const { data } = await get(api.default.cat_list)
  // Flattens three levels into one list of ids, each category ahead of those below it.
  const ids = data.list.flatMap((first) => [first.id, ...first.list.flatMap((second) => [second.id, ...second.list.map(({ id }) => id)])])
  expect(ids.length).toBeGreaterThan(80)
  // The message names the category whose list is empty.
  for (const cat_id of ids) expect((await get(api.default.cat_goods, { cat_id, page: 1 })).data.list, `${cat_id}`).not.toEqual([])
})
