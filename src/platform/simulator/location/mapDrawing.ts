/*
 * Computes a city from coordinates alone and keeps no state. drawMap takes a rectangle in metres,
 * finds the grid columns and rows that touch it, and returns roads and the blocks between them.
 * Every irregularity comes from chance over grid indexes, so overlapping rectangles give the same
 * things under the same keys.
 */
import type { Point } from './places'

/** A made-up city without end, the same for everyone: streets, blocks, parks and water, in metres. */

const METRES_PER_DEGREE = 111_320
/** One scale for all latitudes keeps the drawing in one piece. */
const EASTWARD = METRES_PER_DEGREE * 0.86

/**
 * North is up: y shrinks as latitude grows, so latitude 30 gives y = -3,339,600.
 */
export const toMetres = ({ latitude, longitude }: Point) => ({
  x: longitude * EASTWARD,
  y: -latitude * METRES_PER_DEGREE,
})

/**
 * Undoes toMetres, apart from rounding to six decimals, which is about 0.1 m.
 */
export const toPoint = (x: number, y: number): Point => ({
  latitude: Number((-y / METRES_PER_DEGREE).toFixed(6)),
  longitude: Number((x / EASTWARD).toFixed(6)),
})

interface Block {
  key: string
  kind: 'park' | 'water' | 'house'
  x: number
  y: number
  width: number
  height: number
}

interface Road {
  key: string
  isWide: boolean
  /** Where it runs, across its own direction. */
  at: number
  name: string
}

const COLUMN = 230
const ROW = 190

/** A fixed number between 0 and 1 for each pair. */
function chance(one: number, other: number) {
  // Subtracting the floor keeps negatives in range, too: -2.3 becomes 0.7. The result can be 0 but
  // not 1, which roadName needs for its index.
  const value = Math.sin(one * 127.1 + other * 311.7) * 43758.5453
  return value - Math.floor(value)
}

const roadNames = ['听松路', '晴川路', '和风路', '云溪路', '梅影路', '百草路', '向阳路', '青禾路', '映月路', '长歌路']

const roadName = (index: number, turn: number) => roadNames[Math.floor(chance(index, turn) * roadNames.length)]

/**
 * Grid indexes with one to spare on both sides, as roads stray from the grid: 100 to 500 in steps
 * of 230 gives -1 to 3.
 */
const range = (from: number, to: number, step: number) =>
  Array.from({ length: Math.ceil(to / step) - Math.floor(from / step) + 2 }, (_, index) => Math.floor(from / step) - 1 + index)

/**
 * A road strays at most 45 m, so neighbours stay 140 m or more apart and never swap places.
 */
const columnAt = (column: number) => column * COLUMN + (chance(column, 7) - 0.5) * 90
const rowAt = (row: number) => row * ROW + (chance(row, 13) - 0.5) * 70

export function drawMap(left: number, top: number, width: number, height: number) {
  const columns = range(left, left + width, COLUMN)
  const rows = range(top, top + height, ROW)
  const upright = columns.map((column): Road => ({
    key: `c${column}`,
    isWide: column % 3 === 0,
    at: columnAt(column),
    name: roadName(column, 1),
  }))
  const level = rows.map((row): Road => ({
    key: `r${row}`,
    isWide: row % 4 === 0,
    at: rowAt(row),
    name: roadName(row, 2),
  }))
  return { upright, level, blocks: columns.flatMap((column) => rows.flatMap((row) => blocksOf(column, row))) }
}

const KERB = 14

function blocksOf(column: number, row: number): Block[] {
  const x = columnAt(column) + KERB
  const y = rowAt(row) + KERB
  // The next road's position bounds the block, so blocks and roads agree without sharing data.
  const width = columnAt(column + 1) - KERB - x
  const height = rowAt(row + 1) - KERB - y
  const key = `${column}/${row}`
  const luck = chance(column, row)
  if (luck < 0.14) return [{ key, kind: 'park', x, y, width, height }]
  if (luck < 0.2) return [{ key, kind: 'water', x, y, width, height }]
  return houses(key, luck, x, y, width, height)
}

function houses(key: string, luck: number, x: number, y: number, width: number, height: number): Block[] {
  // A luck of 0.3 gives 2 houses, 0.5 gives 2 by 2, and 0.7 gives 3 by 2.
  const across = luck < 0.6 ? 2 : 3
  const down = luck < 0.4 ? 1 : 2
  return Array.from({ length: across * down }, (_, index) => ({
    key: `${key}/${index}`,
    kind: 'house',
    x: x + 8 + ((index % across) * width) / across,
    y: y + 8 + (Math.floor(index / across) * height) / down,
    width: Math.max(0, width / across - 16),
    height: Math.max(0, height / down - 16) * (0.6 + 0.4 * chance(index, luck * 100)),
  }))
}
