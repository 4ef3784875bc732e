/** 血压 131/85, 高压150低压95 */
const READING = /[血高]压\D{0,4}(\d{2,3})\s*(?:[/／到至，,\s]|低压)+(\d{2,3})/

/** What a pharmacist says to somebody's reading; nothing to other texts. */
export function pressureAdvice(text: string) {
  const [, high, low] = READING.exec(text)?.map(Number) ?? []
  if (!high || !low) return ''
  if (high < 90 || low < 60) return '偏低了，起身慢一点，坐下来再量一次。如果头晕或没力气，请尽快就医。'
  if (high < 140 && low < 90) return '控制得不错，继续保持，少盐多走动。'
  return '偏高，我记下了。明早同一时间再量一次，量之前先坐五分钟；连续几天都高，请问医生，不要自己加药。'
}
