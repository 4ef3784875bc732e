import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { createPager } from '@/domain/lists/pager'
import { usePagedList } from '@/domain/lists/usePagedList'

/** The user's addresses, which pulling the page down loads anew. */
export function useAddressList() {
  const addresses = createPager({ ask: () => getData(apiTable.user.address_list, 'GET') })
  usePagedList(addresses, { end: null })
  return addresses
}
