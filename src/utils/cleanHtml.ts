import createPurifier from 'dompurify'

const TAGS = `a b blockquote br caption code col colgroup dd del div dl dt em figcaption figure font h1 h2 h3 h4 h5 h6
  hr i img ins li ol p pre s section small span strike strong sub sup table tbody td tfoot th thead tr u ul`.split(/\s+/)

const ATTRIBUTES = 'align alt color colspan height href rowspan size src style title valign width'.split(' ')

/** What text editors write; nothing that could lift a text out of its place and over the app's own controls. */
const STYLES =
  /^(color|background-color|font-.+|text-.+|line-height|letter-spacing|white-space|vertical-align|list-style-type|display|(max-)?width|height|(margin|padding|border)(-.+)?)$/

/** A web address or a path of our own: no script, no other app. */
const ADDRESS = /^(?:https?:\/)?\//i

const purifier = createPurifier(window)

purifier.addHook('afterSanitizeAttributes', (element) => {
  if (!(element instanceof HTMLElement)) return
  for (const property of Array.from(element.style)) {
    if (!STYLES.test(property)) element.style.removeProperty(property)
  }
  const picture = element.getAttribute('src')
  if (picture === null) return
  // Pictures wait for their turn only when this stands before the address.
  element.removeAttribute('src')
  element.setAttribute('loading', 'lazy')
  element.setAttribute('src', picture)
})

/** Makes HTML from the server safe to show. */
export const cleanHtml = (html: string) =>
  purifier.sanitize(html, { ALLOWED_TAGS: TAGS, ALLOWED_ATTR: ATTRIBUTES, ALLOWED_URI_REGEXP: ADDRESS })
