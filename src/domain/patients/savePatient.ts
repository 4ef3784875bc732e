import { LOGIN_ENDED } from '@contract/api/endpoint'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { unlessDoubtful } from '@/domain/server/doubtfulReplies'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { waitVisibly } from '@/platform/waiting'

/** Saves a new patient, or the one with this id. Answers nothing when no answer came. */
export function createPatientSave(userinfoID = '') {
  const { information, addpharmacy } = apiTable.user
  let isAnswerLost = false

  /** A save whose answer got lost may have created the patient, who is then edited. Undefined when nobody can tell. */
  async function idToSave(cardNo: string) {
    if (userinfoID || !isAnswerLost) return userinfoID
    const reply = await unlessLost(unlessDoubtful(getData(information, 'GET', { page: 0 })))
    if (!reply) return undefined
    const patients = reply.code === 0 ? reply.data.list : []
    return patients.find(({ card_no }) => card_no === cardNo)?.id ?? ''
  }

  return async (record: { card_no: string; [field: string]: unknown }) => {
    const id = await waitVisibly(idToSave(record.card_no))
    if (id === undefined) return undefined
    const reply = await answerToTap(getData(addpharmacy, 'POST', { ...record, id }))
    // An ended login tells nothing of the save before.
    if (reply?.code !== LOGIN_ENDED) isAnswerLost = !reply
    return reply
  }
}
