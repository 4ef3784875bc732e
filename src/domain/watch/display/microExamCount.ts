type Fields = Record<string, unknown>

const isRecord = (value: unknown): value is Fields => !!value && typeof value === 'object'
const isCount = (value: unknown): value is number => typeof value === 'number' && value > 0

/** How many results a report holds, whose shape depends on who has sent it. */
export function microExamCount(report: unknown): number {
  if (!report) return 0
  if (Array.isArray(report)) return report.length
  if (!isRecord(report)) return 1
  const list = [report.data, report.list].find(Array.isArray)
  if (list) return list.length
  const inner = isRecord(report.para) ? report.para.list : undefined
  if (!Array.isArray(inner)) return 1
  const [first] = inner
  return [first?.normal_items, first?.total_items].find(isCount) ?? inner.length
}
