import { reactive } from 'vue'
import type { Spot } from '@/utils/longPress'

interface Grid {
  colNum: number
  /** Of a tile, in px. */
  side: () => number
  /** Where the grid stands in the window now. */
  corner: () => { left: number; top: number }
  count: () => number
  onSwap: (one: number, other: number) => void
}

/** Lets a finger lift a tile out of a grid and put it in the place of another, which takes the free one. */
export function dragTiles({ colNum, side, corner, count, onSwap }: Grid) {
  const drag = reactive({
    selectIdx: undefined as number | undefined,
    /** The last tile that the finger was over. */
    hoverImgIdx: undefined as number | undefined,
    x: 0,
    y: 0,
  })
  let grip = { x: 0, y: 0 }

  const placeOf = (tile: number) => ({ x: (tile % colNum) * side(), y: Math.floor(tile / colNum) * side() })

  function within({ clientX, clientY }: Spot) {
    const { left, top } = corner()
    return { x: clientX - left, y: clientY - top }
  }

  function tileAt({ x, y }: { x: number; y: number }) {
    const [column, line] = [Math.floor(x / side()), Math.floor(y / side())]
    const tile = line * colNum + column
    return column >= 0 && column < colNum && tile >= 0 && tile < count() ? tile : undefined
  }

  function rest() {
    drag.selectIdx = drag.hoverImgIdx = undefined
  }

  return {
    drag,
    rest,
    lift(spot: Spot) {
      const finger = within(spot)
      const tile = tileAt(finger)
      if (tile === undefined) return
      const place = placeOf(tile)
      grip = { x: finger.x - place.x, y: finger.y - place.y }
      Object.assign(drag, place, { selectIdx: tile })
    },
    move(spot: Spot) {
      const finger = within(spot)
      drag.x = finger.x - grip.x
      drag.y = finger.y - grip.y
      drag.hoverImgIdx = tileAt(finger) ?? drag.hoverImgIdx
    },
    drop() {
      const { selectIdx, hoverImgIdx } = drag
      rest()
      if (selectIdx !== undefined && hoverImgIdx !== undefined && hoverImgIdx !== selectIdx) onSwap(selectIdx, hoverImgIdx)
    },
    /** How far a tile has moved aside for the lifted one, in px. */
    asideOf(tile: number) {
      const { selectIdx, hoverImgIdx } = drag
      if (selectIdx === undefined || tile !== hoverImgIdx) return { x: 0, y: 0 }
      const [from, to] = [placeOf(tile), placeOf(selectIdx)]
      return { x: to.x - from.x, y: to.y - from.y }
    },
  }
}
