/*
 * Reads the medicine lines of the aisles into one flat list, once, and finds medicines in it by
 * id. A line with its own text stands for itself; a bare name takes its text and id from the
 * shop's goods.
 */
import { leaderOf } from '../catalogue/goods'
import { families } from '../catalogue/families'
import type { Family } from '../catalogue/family'
import { aisles } from './data'
import type { DrugAisle, DrugClass } from './data/drugClass'

export interface Drug {
  id: number
  name: string
  functions: string
  use: string
  aisle: DrugAisle
  kind: DrugClass
  needsPrescription: boolean
  /** What the shop sells under this name. */
  family?: Family
}

/**
 * Ids come from places: the third medicine of the first aisle's second class gets 20,000 + 0 + 50
 * + 3 = 20,053. A class has room for 50 lines before its ids run into the next.
 */
const FIRST = 20_000

const sold = (name: string) => Object.values(families).flat().find((family) => family.name === name && family.drug)

function read(line: string, id: number, aisle: DrugAisle, kind: DrugClass): Drug {
  const [name, functions = '', use = ''] = line.split('|').map((part) => part.trim())
  const family = functions ? undefined : sold(name)
  const drug = family?.drug
  if (!family || !drug) {
    // The line's own words outrank the class: “非处方药” frees a medicine in an rx class, and “须凭处方”
    // binds one in any class.
    const needsPrescription = functions.includes('须凭处方') || (!!kind.rx && !functions.includes('非处方药'))
    return { id, name, functions: `${functions}。`, use: `${use}。`, aisle, kind, needsPrescription }
  }
  const [direction, frequency, dose] = drug.use
  return {
    // Under this id the search for goods links it.
    id: leaderOf(family).id,
    name,
    functions: `${family.helps}。`,
    use: `${direction}，${dose}，${frequency}。`,
    aisle,
    kind,
    needsPrescription: drug.mark === 'rx',
    family,
  }
}

let known: Drug[] | undefined

/** Read when somebody first asks, not when the server starts. */
export const drugs = () =>
  (known ??= aisles.flatMap((aisle, i) =>
    aisle.classes.flatMap((kind, j) =>
      kind.drugs
        .trim()
        .split('\n')
        .map((line, k) => read(line, FIRST + i * 1000 + j * 50 + k + 1, aisle, kind)),
    ),
  ))

export const findDrug = (id: number) => drugs().find((drug) => drug.id === id)
