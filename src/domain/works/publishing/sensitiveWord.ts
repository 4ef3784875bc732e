/*
 * Words the notice to match the step that was refused.
 */
import { tell } from '@/utils/tell'
import type { SaveType } from './workDraft'

export const tellSensitiveWord = (where: string, next: SaveType) =>
  tell(`${where}存在敏感词，请修改后${next === 'publish' ? '发布' : '保存'}`)
