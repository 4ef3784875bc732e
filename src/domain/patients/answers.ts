/*
 * Pairs the stored values of a patient's answers with the texts shown for them, and turns a stored
 * pregnancy state back into its text.
 */
import { OTHER, type YesNo } from './findings'

interface Option<Value> {
  value: Value
  text: string
}

export const sexes: Option<YesNo>[] = [
  { value: '0', text: '男' },
  { value: '1', text: '女' },
]

export const functions: Option<YesNo>[] = [
  { value: '0', text: '正常' },
  { value: '1', text: '异常' },
]

export const noOrYes: Option<YesNo>[] = [
  { value: '0', text: '无' },
  { value: '1', text: '是' },
]

/**
 * State 0 has no entry here, so `fetationText` answers '无' for it, while '2' finds '怀孕期'.
 */
export const fetations: Option<number>[] = [
  { value: 1, text: '备孕期' },
  { value: 2, text: '怀孕期' },
  { value: 3, text: '哺乳期' },
]

export const historyNames = ['糖尿病', '高血压', '哮喘', OTHER]

/** Of 0 to 3, as a patient record counts them. */
export const fetationText = (state: number | string) => fetations.find(({ value }) => value === Number(state))?.text ?? '无'
