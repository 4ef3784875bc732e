import { getPages, navigateBack, switchTab } from '@/platform/pages'

/** Back, or to the first tab where nothing lies below the page. */
export const leaveOrGoHome = () => void (getPages().length > 1 ? navigateBack() : switchTab('/pages/index/index'))
