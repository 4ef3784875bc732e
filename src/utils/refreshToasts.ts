/*
 * Ready-made toasts for a load and for a refresh that worked or failed.
 */
import { showToast } from '@/platform/toast'

export const istakeDatas = () => showToast({ title: '正在加载', icon: 'success' })
export const OKrefresh = () => showToast({ title: '刷新成功', icon: 'success' })
export const ERRORrefresh = () => showToast({ title: '刷新失败', icon: 'error' })
