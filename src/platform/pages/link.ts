export type PageOptions = Record<string, string>

const UTF8_ESCAPE =
  /%[0-7][\da-f]|%[cd][\da-f]%[89ab][\da-f]|%e[\da-f](?:%[89ab][\da-f]){2}|%f[0-4](?:%[89ab][\da-f]){3}/gi

/** Decodes valid percent escapes; a malformed one stays as it is, "+" is no blank. */
function decodeValue(text: string) {
  return text.replace(UTF8_ESCAPE, (escape) => {
    try {
      return decodeURIComponent(escape)
    } catch {
      return escape
    }
  })
}

export function parseLink(link: string): { path: string; options: PageOptions } {
  const mark = link.indexOf('?')
  if (mark < 0) return { path: link, options: {} }
  const options: PageOptions = {}
  for (const pair of link.slice(mark + 1).split('&')) {
    if (!pair) continue
    const equals = pair.indexOf('=')
    if (equals < 0) options[pair] = ''
    else options[pair.slice(0, equals)] = decodeValue(pair.slice(equals + 1))
  }
  return { path: link.slice(0, mark), options }
}

/** Makes a value safe inside a link and leaves everything else letter for letter. */
export const escapeLinkValue = (value: string | number) =>
  String(value).replaceAll('%', '%25').replaceAll('&', '%26')

/** Joins a path and its options; an undefined value is left out. */
export function buildLink(path: string, options: Record<string, string | number | undefined>) {
  const pairs = Object.entries(options).flatMap(([name, value]) =>
    value === undefined ? [] : `${name}=${escapeLinkValue(value)}`,
  )
  return pairs.length ? `${path}?${pairs.join('&')}` : path
}

/** "./" and "../" start from the folder of the page in front; a missing first slash is forgiven. */
export function resolvePath(path: string, currentRoute: string) {
  if (!path.startsWith('.')) return path.replace(/^\/+/, '')
  const parts = currentRoute.split('/').slice(0, -1)
  for (const part of path.split('/')) {
    if (part === '..') parts.pop()
    else if (part && part !== '.') parts.push(part)
  }
  return parts.join('/')
}
