import type { Patient } from '@contract/records/patient'
import { reactive } from 'vue'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { showModal } from '@/platform/modal'
import { navigateBack, pageBelow, topPage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { maskPhone } from '@/utils/phoneNumber'
import { staysFor } from '@/utils/staysFor'
import { maskCardNo } from './identity'

/** What a page may show and hand on. */
const masked = (patient: Patient): Patient => ({
  ...patient,
  phone: patient.phone && maskPhone(patient.phone),
  card_no: maskCardNo(patient.card_no),
})

const setDefault = ({ id }: Patient) => unlessLost(getData(apiTable.user.tacitly, 'POST', { id }))

export function usePatientList() {
  const list = reactive({ patients: [] as Patient[], state: 'loading' as 'loading' | 'loaded' | 'failed' })

  async function load() {
    const page = topPage()
    const reply = await unlessLost(getData(apiTable.user.information, 'GET', { page: 0 }))
    if (reply?.code === 0) {
      list.patients = reply.data.list.map(masked)
      list.state = 'loaded'
      return
    }
    if (list.state === 'loading') list.state = 'failed'
    if (!reply) return
    await showToast({ title: reply.msg ?? '' })
    if (await staysFor(800, page)) await navigateBack()
  }

  async function makeDefault(patient: Patient) {
    const reply = await setDefault(patient)
    if (reply?.code === 0) await load()
  }

  /** Whoever is chosen for an order is the likeliest for the next one. */
  function choose(patient: Patient) {
    void setDefault(patient)
    pageBelow()?.write('patient', patient)
    void navigateBack()
  }

  async function remove({ id }: Patient) {
    if (!(await showModal({ title: '提示', content: '确认是否要删除此用药人信息' }))) return
    const reply = await unlessLost(getData(apiTable.user.removetacit, 'POST', { id }))
    if (reply?.code !== 0) return
    void showToast({ title: '删除成功', icon: 'success', duration: 2000 })
    await load()
  }

  return { list, load, makeDefault, choose, remove }
}
