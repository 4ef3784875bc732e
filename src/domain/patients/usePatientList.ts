/*
 * Loads the user's patients, shows them masked, and lets one be made the default, chosen or
 * deleted. Making a default and deleting change only the server, then run `load` again, so the
 * shown list always derives from the loader's record. The page below hears of each list that is
 * loaded, and of the patient who is chosen.
 */
import type { Patient } from '@contract/records/patient'
import { computed, reactive } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { loadOrLeave } from '@/domain/loading/loadOrLeave'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { askToDelete } from '@/domain/server/deletion'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { showModal } from '@/platform/modal'
import { navigateBack, pageBelow } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { waitVisibly } from '@/platform/waiting'
import { maskPhone } from '@/utils/phoneNumber'
import { maskCardNo } from './identity'

/** What a page may show and hand on. */
const masked = (patient: Patient): Patient => ({
  ...patient,
  phone: patient.phone && maskPhone(patient.phone),
  card_no: maskCardNo(patient.card_no),
})

const { removetacit, compileinfo } = apiTable.user

const setDefault = ({ id }: Patient) => getData(apiTable.user.tacitly, 'POST', { id })

export function usePatientList() {
  const list = createLoader({
    ask: () => getData(apiTable.user.information, 'GET', { page: 0 }),
    // An empty list is truthy and still counts as a record; only an answer without a list gives
    // none.
    read: ({ data }) => data?.list && data,
  })

  async function load() {
    // Taken before the wait, because the page stack may be different once the answer is there.
    const below = pageBelow()
    await loadOrLeave(list)
    if (list.record) below?.call('patientsListed', list.record.list)
  }

  async function makeDefault(patient: Patient) {
    const reply = await answerToTap(setDefault(patient))
    if (reply?.code === 0) await waitVisibly(load())
  }

  /** Whoever is chosen for an order is the likeliest for the next one. */
  function choose(patient: Patient) {
    // Not awaited, so going back does not depend on the answer.
    void unlessLost(setDefault(patient))
    // Must come before `navigateBack`: afterwards `pageBelow` would mean another page.
    pageBelow()?.write('patient', patient)
    void navigateBack()
  }

  async function remove({ id }: Patient) {
    if (!(await showModal({ title: '提示', content: '确认是否要删除此用药人信息' }))) return
    const reply = await askToDelete(removetacit, 'POST', { id }, () => getData(compileinfo, 'GET', { id }))
    if (reply?.code !== 0) return
    void showToast({ title: '删除成功', icon: 'success', duration: 2000 })
    await load()
  }

  // `reactive` unwraps the computed values, so `patients` is read without `.value`; it is
  // undefined until a record is there.
  return reactive({
    patients: computed(() => list.record?.list.map(masked)),
    problem: computed(() => list.problem),
    load,
    makeDefault,
    choose,
    remove,
  })
}
