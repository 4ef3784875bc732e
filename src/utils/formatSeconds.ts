const two = (part: number) => String(part).padStart(2, '0')

/** 75.3 -> "01:15"; from an hour on "1:0:15". */
export function formatSeconds(time: number) {
  const seconds = Math.trunc(time)
  const minutes = Math.trunc(seconds / 60)
  if (minutes < 60) return `${two(minutes)}:${two(seconds % 60)}`
  return `${Math.trunc(minutes / 60)}:${minutes % 60}:${seconds % 60}`
}
