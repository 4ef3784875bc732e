/*
 * Loads the categories of medicines and the content of the chosen one. The arrival of the
 * categories sets off the first content, and each later choice loads it anew. Content carries the
 * id it was asked for, so it can be compared with the present choice.
 */
import type { DrugCategory } from '@contract/records/drug'
import { computed, ref, shallowRef } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'

type Category = Partial<DrugCategory>

/** All medicines by what they are for. */
export function useDrugCatalogue() {
  const health = apiTable.health
  const categoryOneIndex = ref(0)
  /** Sub-categories of one name unfold together. */
  const unfolded = shallowRef(new Set<string>())

  const categories = createLoader({
    ask: () => getData(health.category_list, 'GET'),
    onRecord: () => void content.load(),
  })
  const chosen = computed(() => categories.record?.[categoryOneIndex.value]?.id)

  const content = createLoader({
    async ask() {
      // Read once, before the wait, because the index may change until the reply is there. It is 0
      // when no category stands at the index.
      const id = chosen.value ?? 0
      return { ...(await getData(health.category_drug, 'GET', { id })), id }
    },
    read: ({ data, id }) => ({ id, drugs: data.data as Category }),
    onRecord: () => (unfolded.value = new Set()),
  })
  void categories.load()

  return {
    categories,
    categoryOneIndex,
    content,
    unfolded,
    /** What was there before stays until the new category has come. */
    shown: computed(() =>
      content.loading || content.record?.id === chosen.value ? content.record?.drugs : undefined,
    ),

    handleCategoryOne(index: number) {
      categoryOneIndex.value = index
      void content.load()
    },

    handleUnfold(name: string) {
      // A shallowRef notices only a new value, so the set is copied and replaced. If delete finds
      // nothing to remove, the name was folded and is added.
      const names = new Set(unfolded.value)
      if (!names.delete(name)) names.add(name)
      unfolded.value = names
    },
  }
}
