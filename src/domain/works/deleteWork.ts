import { apiTable } from '@/domain/server/apiTable'
import { askToDelete } from '@/domain/server/deletion'
import { getData } from '@/domain/server/request'

const { del_works, works_info } = apiTable.health

export const deleteWork = (id: number) => askToDelete(del_works, 'POST', { id }, () => getData(works_info, 'GET', { id }))
