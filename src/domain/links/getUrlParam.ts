/** Reads one value from a link's text, undecoded; empty when there is none. */
export function getUrlParam(link: string, name: string) {
  const pairs = link.split('?')[1]?.split('&') ?? []
  return pairs.find((pair) => pair.split('=')[0] === name)?.slice(name.length + 1) ?? ''
}
