import type { AllergyEntry } from '@contract/records/patient'
import { computed, reactive, ref, shallowRef } from 'vue'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { navigateBack, pageBelow, topPage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { readIDCard } from '@/utils/idCard'
import { oncePer } from '@/utils/oncePer'
import { needsGuardian, needsWeight } from './identity'
import { emptyPatientForm, formOf, problemOf, recordOf } from './patientForm'

async function loadAllergies() {
  const reply = await unlessLost(getData(apiTable.user.drug_allergy, 'GET'))
  return reply?.code === 0 ? reply.data.list : undefined
}

/** Creates a patient, or edits the one with this id. */
export function usePatientForm(userinfoID: string) {
  const form = reactive(emptyPatientForm())
  const allergies = shallowRef<AllergyEntry[]>([])
  let storedAge = 0
  let isSaving = false

  /** The number as it stood when the user left its field: half a number must not make fields come and go. */
  const settledCardNo = ref('')
  const holder = computed(() => readIDCard(settledCardNo.value))
  const shown = computed(() => ({
    userBirthday: holder.value?.birthday ?? '',
    weight: needsWeight(holder.value?.age),
    guardian: needsGuardian(holder.value?.age),
  }))
  const settleCardNo = () => (settledCardNo.value = form.card_no)

  async function load() {
    const list = await loadAllergies()
    if (!list) return
    allergies.value = list
    if (!userinfoID) return
    const reply = await unlessLost(getData(apiTable.user.compileinfo, 'GET', { id: userinfoID }))
    if (reply?.code !== 0) return
    Object.assign(form, formOf(reply.data))
    storedAge = reply.data.age
    settleCardNo()
  }

  async function send() {
    const page = topPage()
    isSaving = true
    const record = { ...recordOf(form, allergies.value), id: userinfoID, age: storedAge }
    const reply = await unlessLost(getData(apiTable.user.addpharmacy, 'POST', record))
    isSaving = false
    if (!reply) return
    const isSaved = reply.code === 0
    void showToast({ title: reply.msg ?? '', ...(isSaved && { icon: 'success', duration: 2000 }) })
    if (!isSaved || topPage() !== page) return
    if (userinfoID) pageBelow()?.write('editId', userinfoID)
    await navigateBack()
  }

  const save = oncePer(1000, () => {
    settleCardNo()
    const title = problemOf(form)
    if (title) void showToast({ title })
    else if (!isSaving) void send()
  })

  return { form, allergies, shown, settleCardNo, load, save }
}
