const comparable = (version: string) => {
  const parts = version.split('.')
  return (parts.length < 3 ? [...parts, '0'] : parts).map((part) => part.padStart(4, '0')).join('')
}

/** 1 when the first version is the newer one, -1 when the second is, else 0. */
export function compareVersion(one: string, other: string) {
  const [first, second] = [comparable(one), comparable(other)]
  if (first === second) return 0
  return first > second ? 1 : -1
}
