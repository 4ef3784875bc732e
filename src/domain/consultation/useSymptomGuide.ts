/*
 * Keeps a chosen group and a symptom within it, and loads the effects for that symptom. The groups
 * are requested at once, and their arrival fetches the first effects; afterwards each changed
 * choice fetches anew. The symptom's id travels with the reply, so that a late list can be told
 * from the current one.
 */
import { computed, ref } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'

/** Medicines and advice by what somebody feels. */
export function useSymptomGuide() {
  const { category_list, get_effect } = apiTable.medicine
  const groupIndex = ref(0)
  const symptomIndex = ref(0)

  const groups = createLoader({
    ask: () => getData(category_list, 'GET'),
    read: ({ data }) => ({ list: data?.list ?? [] }),
    onRecord: () => void loadEffects(),
  })
  const symptoms = computed(() => groups.record?.list[groupIndex.value]?.child ?? [])
  const symptom = computed(() => symptoms.value[symptomIndex.value])

  const effects = createLoader({
    async ask() {
      const { id = 0, parent_id = 0 } = symptom.value ?? {}
      // The id was read before the wait, so it names the symptom asked about even if the choice
      // has changed since.
      return { ...(await getData(get_effect, 'GET', { id, parent_id })), id }
    },
    read: ({ data, id }) => ({ id, list: data.list ?? [] }),
  })
  // Without a symptom, as in a group with no children, nothing is requested.
  const loadEffects = async () => void (symptom.value && (await effects.load()))
  void groups.load()

  function choose(group: number, index: number) {
    if (group === groupIndex.value && index === symptomIndex.value) return
    groupIndex.value = group
    symptomIndex.value = index
    void loadEffects()
  }

  return {
    groups,
    groupIndex,
    symptoms,
    symptomIndex,
    symptom,
    /** Never those of another symptom, whose medicines may do harm here. */
    effects: computed(() => (effects.record?.id === symptom.value?.id ? effects.record?.list : undefined)),
    problem: computed(() => effects.problem),
    // A new group starts at its first symptom; the old index might not exist there.
    chooseGroup: (index: number) => index !== groupIndex.value && choose(index, 0),
    chooseSymptom: (index: number) => choose(groupIndex.value, index),
  }
}
