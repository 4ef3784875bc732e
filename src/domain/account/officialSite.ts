const LONGEST = 22

/** The web site without its scheme, as short as a line of the app shows it, and the address that this opens. */
export function officialSite(web_url: string) {
  const scheme = /^https?:\/\//.exec(web_url)?.[0] ?? 'https://'
  const webUrl = web_url.replace(scheme, '').slice(0, LONGEST)
  return { webUrl, address: scheme + webUrl }
}
