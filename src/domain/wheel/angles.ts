/** All angles are in degrees, clockwise from the top. */

export const sliceAngle = (count: number) => 360 / count

const FULL_TURNS = 5

/** Where the wheel comes to rest with this slice under the pointer: on to its next full turn, five more, and on to the slice. */
export const restingAngle = (from: number, count: number, slice: number) =>
  from + (360 - (from % 360)) + FULL_TURNS * 360 + (360 - sliceAngle(count) * slice)

/** In ms. */
export const turnTime = (count: number) => (2000 / 3) * count

/** Of the pictures on the slices, in rpx. */
export function pictureSize(count: number) {
  if (count <= 3) return 130
  if (count <= 5) return 120
  return count === 6 ? 110 : 90
}

const point = (angle: number, radius: number) => {
  const turn = (angle / 180) * Math.PI
  return `${(radius * Math.sin(turn)).toFixed(2)} ${(-radius * Math.cos(turn)).toFixed(2)}`
}

/** The outline of a slice around the centre 0 0. */
export function slicePath(count: number, slice: number, radius: number) {
  const half = sliceAngle(count) / 2
  if (count === 1) return `M0 ${-radius}A${radius} ${radius} 0 1 1 -0.01 ${-radius}Z`
  const middle = slice * sliceAngle(count)
  return `M0 0L${point(middle - half, radius)}A${radius} ${radius} 0 0 1 ${point(middle + half, radius)}Z`
}
