import type { HotZoneSettings } from '@contract/records/decoratedBlocks'

/** Zones are measured in so many units across the picture. */
const ACROSS = 375

/** The first zone that holds a point, told as a share of the picture's width and height. Edges belong to a zone. */
export function zoneAt(
  { img_height, list }: Pick<HotZoneSettings, 'img_height' | 'list'>,
  across: number,
  down: number,
  units = ACROSS,
) {
  const [x, y] = [across * units, down * img_height]
  const holds = (point: number, from: number, length: number) => point >= from && point <= Number(from) + Number(length)
  return list.find(({ left, top, width, height }) => holds(x, left, width) && holds(y, top, height))
}
