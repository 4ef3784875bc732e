import { notice, takeNotice } from './notice'

export function showLoading({ title = '', mask = false }: { title?: string; mask?: boolean } = {}) {
  notice.value = { kind: 'loading', title, icon: 'loading', mask }
}

/** Leaves a toast alone that has taken the place of the loading notice. */
export const hideLoading = () => takeNotice('loading')
