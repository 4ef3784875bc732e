/*
 * Seeds the sandbox with finished opening answers by user id, which questions.ts turns into
 * questions, and lists the patient groups on offer.
 */
import type { Asked } from './doctor'

interface Sample {
  id: number
  patient: Asked['patient']
  /** Who, allergy, group, question. */
  answers: [string, string, string, string]
  /**
   * Counted back from the world's beginning: 50 hours exceeds the one-day limit, so that question
   * is closed from the start.
   */
  hoursAgo: number
}

export const samples: Record<number, Sample[]> = {
  1001: [
    {
      id: 2,
      patient: { name: '林小满', age: 34 },
      answers: ['林小满', '青霉素类', '无', '换季时反复打喷嚏、流鼻涕，早晚明显，需要吃药吗？'],
      hoursAgo: 3,
    },
    {
      id: 1,
      patient: { name: '林果果', age: 5 },
      answers: ['林果果', '头孢类', '肝功能异常', '孩子咳嗽两天，没有发热，能用止咳药吗？'],
      hoursAgo: 50,
    },
  ],
}

export const specialGroups = [
  { id: 1, name: '无' },
  { id: 2, name: '备孕期' },
  { id: 3, name: '孕期' },
  { id: 4, name: '哺乳期' },
  { id: 5, name: '肝功能异常' },
  { id: 6, name: '肾功能异常' },
  { id: 0, name: '+其他' },
]
