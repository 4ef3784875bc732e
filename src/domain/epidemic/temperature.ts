const FEVER = 37.3

/** Why somebody with this temperature cannot buy the medicine, if anything. */
export function temperatureProblem(text: string) {
  const degrees = Number(text)
  if (!degrees || degrees < 30 || degrees > 50) return '请输入正确的温度'
  return degrees >= FEVER ? '体温≥37.3度，根据防疫\r\n政策，不可购买此药品' : ''
}
