import { readIDCard } from '@contract/wire/idCard'
import { computed, reactive, ref, watch } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { navigateBack, pageBelow, topPage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { waitVisibly } from '@/platform/waiting'
import { createFilling } from '@/utils/fillForm'
import { isFresh } from '@/utils/isFresh'
import { oncePer } from '@/utils/oncePer'
import { needsGuardian, needsWeight } from './identity'
import { emptyPatientForm, formOf, problemOf, recordOf } from './patientForm'
import { createPatientSave } from './savePatient'

/** Creates a patient, or edits the one with this id. */
export function usePatientForm(userinfoID: string) {
  const form = reactive(emptyPatientForm())
  const { fill, keepChanges } = createFilling(form)
  let toldAt = 0
  const known = createLoader({
    ask: () => getData(apiTable.user.drug_allergy, 'GET'),
    // The findings of a patient are told in terms of this list.
    onRecord: () => void (userinfoID && patient.load()),
  })
  const patient = createLoader({
    ask: () => getData(apiTable.user.compileinfo, 'GET', { id: userinfoID }),
    onRecord(record) {
      fill(formOf(record))
      toldAt = Date.now()
      storedAge = record.age
      settleCardNo()
    },
  })
  const allergies = computed(() => known.record?.list ?? [])
  // Without the list, whoever has an allergy could name none.
  watch(
    () => form.allergy.has,
    () => !known.record && !known.loading && void known.load(),
  )
  let storedAge = 0
  let isSaving = false
  const savePatient = createPatientSave(userinfoID)

  /** The number as it stood when the user left its field: half a number must not make fields come and go. */
  const settledCardNo = ref('')
  const holder = computed(() => readIDCard(settledCardNo.value))
  const shown = computed(() => ({
    userBirthday: holder.value?.birthday ?? '',
    weight: needsWeight(holder.value?.age),
    guardian: needsGuardian(holder.value?.age),
  }))
  const settleCardNo = () => (settledCardNo.value = form.card_no)

  async function send() {
    const [page, below] = [topPage(), pageBelow()]
    isSaving = true
    // An allergy that another phone has added meanwhile must not be lost.
    if (userinfoID && !isFresh(toldAt)) await waitVisibly(patient.load())
    keepChanges()
    const reply = await savePatient({ ...recordOf(form, allergies.value), age: storedAge })
    isSaving = false
    if (!reply) return
    const isSaved = reply.code === 0
    void showToast({ title: reply.msg ?? '', ...(isSaved && { icon: 'success', duration: 2000 }) })
    if (!isSaved) return
    if (userinfoID) below?.write('editId', userinfoID)
    await navigateBack(1, page)
  }

  const save = oncePer(1000, () => {
    settleCardNo()
    const title = problemOf(form)
    if (title) void showToast({ title })
    else if (!isSaving) void send()
  })

  return {
    form,
    allergies,
    shown,
    /** What is typed before the stored record comes would be lost to it. */
    isReady: computed(() => !userinfoID || !!patient.record),
    problem: computed(() => known.problem ?? patient.problem),
    settleCardNo,
    load: known.load,
    save,
  }
}
