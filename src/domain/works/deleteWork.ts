import { apiTable } from '@/domain/server/apiTable'
import { askToDelete } from '@/domain/server/deletion'
import { getData } from '@/domain/server/request'

const { del_works, works_info } = apiTable.health

const remove = (which: { id: number; is_drafts?: number }) =>
  askToDelete(del_works, 'POST', which, () => getData(works_info, 'GET', { id: which.id }))

export const deleteWork = (id: number) => remove({ id })
/** Refused once the work has been published, perhaps on another phone. */
export const deleteDraft = (id: number) => remove({ id, is_drafts: 1 })
