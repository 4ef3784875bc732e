import { showModal } from '@/platform/modal'
import { navigateTo } from '@/platform/pages'

/** Some regions want to know who buys certain drugs, others do not sell them for now. */
export async function tellEpidemicRule(rule: 'register' | 'alert') {
  if (rule === 'alert') {
    const content = '根据国家防疫部门要求，您的收货区域暂不支持购买此类药品，疫情结束后恢复，敬请谅解'
    await showModal({ content, showCancel: false, confirmText: '确定' })
    return
  }
  const content = '根据国家防疫部门要求，您的收货区域购买此类药品，需要填写疫情防控药品登记表'
  const fillsIn = await showModal({ content, cancelText: '取消', confirmText: '去填写' })
  if (fillsIn) await navigateTo('/pages/epidemicPolicy/epidemicPolicy')
}
