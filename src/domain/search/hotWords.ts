import { createLoader } from '@/domain/loading/loader'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'

/** What many people search for. */
export const createHotWords = () =>
  createLoader({
    ask: () => getData(apiTable.default.cats, 'GET'),
    // A shop that has none has answered, too.
    read: ({ data }) => ({ words: data?.hot_search ?? [] }),
  })
