/*
 * Sets up the saving of a patient through `createRecordSave`, which gets the requests for listing
 * and storing and a way to recognise the sent patient among the rows.
 */
import type { Id } from '@contract/records/id'
import { apiTable } from '@/domain/server/apiTable'
import { createRecordSave } from '@/domain/server/recordSave'
import { getData } from '@/domain/server/request'

const { information, addpharmacy } = apiTable.user

/** Saves a new patient, or the one with this id. */
export const createPatientSave = (id?: Id) =>
  createRecordSave({
    id,
    list: () => getData(information, 'GET', { page: 0 }),
    adapted: ['sex', 'age', 'weight'],
    // Either the name or the card number is enough for a match.
    isSame: (row, sent) => row.name === sent.name || row.card_no === sent.card_no,
    save: (sent, id) => getData(addpharmacy, 'POST', { ...sent, id }),
  })
