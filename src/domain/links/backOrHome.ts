import { getPages, navigateBack, switchTab } from '@/platform/pages'

/** Leaves a page that may be the first one of the app, as after a tap on a shared link. */
export const backOrHome = () => void (getPages().length > 1 ? navigateBack() : switchTab('/pages/index/index'))
