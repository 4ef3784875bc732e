/** What HTML from the server says, for places that have no room for its looks. Some rows have none. */
export function plainText(html: string | null | undefined) {
  // Most short texts have no markup, and long lists are ready much faster so.
  if (!html || !/[<&]/.test(html)) return html ?? ''
  const { body } = new DOMParser().parseFromString(html, 'text/html')
  body.querySelectorAll('script, style').forEach((element) => element.remove())
  return body.textContent.trim()
}
