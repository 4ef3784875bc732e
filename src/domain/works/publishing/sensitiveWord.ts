import { showModal } from '@/platform/modal'
import type { SaveType } from './workDraft'

export const tellSensitiveWord = (where: string, next: SaveType) =>
  showModal({
    title: '提示',
    content: `${where}存在敏感词，请修改后${next === 'publish' ? '发布' : '保存'}`,
    showCancel: false,
  })
