/*
 * Gives medicine sets their text colour, background and three pictures, following a colour getter.
 * The effect writes `chosen` only for a key of `themes`, and the returned computed value is built
 * from `chosen` alone.
 */
import type { MedicineSets } from '@contract/records/medicineSets'
import { computed, ref, watchEffect } from 'vue'
import { settings } from '@/settings'

const themes: Record<string, { text: string; background: string } | undefined> = {
  1: { text: '#be241b', background: 'linear-gradient(90deg, #ffe1d5, #ffeee9)' },
  2: { text: '#2b7ed9', background: 'linear-gradient(90deg, #d5ecff 2%, #e9f4ff)' },
  3: { text: '#ff7722', background: 'linear-gradient(90deg, #ffe4c3, #fff2e3)' },
  4: { text: '#09a190', background: 'linear-gradient(90deg, #c7f4ee, #e3fffb)' },
}

/** The colours and pictures around medicine sets. A theme that the app does not know leaves the one before. */
export function useSetTheme(color: () => MedicineSets['color'] | undefined) {
  const chosen = ref('')
  watchEffect(() => {
    // The number 2 and the text '2' meet the same key; a missing colour becomes 'undefined', which
    // has no theme.
    const wanted = String(color())
    if (themes[wanted]) chosen.value = wanted
  })
  // With colour 2 the card's address ends in `card-2.svg`; before any known colour it is 'none'.
  const picture = (part: 'block' | 'card' | 'more') =>
    chosen.value ? `url("${settings.setPictures}${part}-${chosen.value}.svg")` : 'none'

  return computed(() => ({
    ...themes[chosen.value],
    block: picture('block'),
    card: picture('card'),
    more: picture('more'),
  }))
}
