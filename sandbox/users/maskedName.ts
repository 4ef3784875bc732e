/** How a user is named to those who don't know him. */
export function maskedName(nickname: string) {
  const signs = [...nickname]
  return `${signs[0] ?? ''}*${signs.length > 2 ? signs.at(-1) : ''}`
}
