import { plain } from '../search/plain'
import { drugs, type Drug } from './drugs'

export const isNamed = ({ name }: Drug, keyword: string) => plain(name) === plain(keyword)

/** What a keyword is worth by where it stands; 0 when it stands nowhere. */
function relevance(drug: Drug, keyword: string): number {
  if (isNamed(drug, keyword)) return 100
  const { name, functions, kind, family } = drug
  const isIn = (text: string) => plain(text).includes(plain(keyword))
  if (isIn(name)) return 50
  const words = [kind.name, kind.words, ...(family?.words ?? [])].join(' ')
  return (isIn(functions) ? 20 : 0) + (isIn(words) ? 10 : 0)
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
