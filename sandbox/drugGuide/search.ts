import { drugs, type Drug } from './drugs'

/** What a keyword is worth by where it stands; 0 when it stands nowhere. */
function relevance({ name, functions, kind, family }: Drug, keyword: string): number {
  if (name === keyword) return 100
  if (name.includes(keyword)) return 50
  const words = [kind.name, kind.words, ...(family?.words ?? [])].join(' ')
  return (functions.includes(keyword) ? 20 : 0) + (words.includes(keyword) ? 10 : 0)
}

/** By name, by what it is for, or by how people call what they feel. Of equals, what the shop sells comes first. */
export function searchDrugs(keyword: string): Drug[] {
  if (!keyword) return []
  return drugs()
    .map((drug) => ({ drug, value: relevance(drug, keyword) }))
    .filter(({ value }) => value)
    .sort((one, other) => other.value - one.value || Number(!!other.drug.family) - Number(!!one.drug.family))
    .map(({ drug }) => drug)
}
