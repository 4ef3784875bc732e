import type { PageEntry } from '@/platform/pages'

const GROUP = 18
const [CUSTOMER, MERCHANT] = [1001, 2009]

/** Somebody to whom the page has something to show. */
const userOf = ({ path }: PageEntry) => (path.startsWith('pages/mch/') ? MERCHANT : CUSTOMER)

/** So many pages at a time, with the user who opens them. */
export const pageGroups = (pages: PageEntry[]) =>
  [CUSTOMER, MERCHANT].flatMap((user) => {
    const own = pages.filter((page) => userOf(page) === user)
    return Array.from({ length: Math.ceil(own.length / GROUP) }, (_, group) => {
      const pages = own.slice(group * GROUP, (group + 1) * GROUP)
      return { user, pages, name: `${pages[0]!.path} and the ${pages.length - 1} pages after it` }
    })
  })
