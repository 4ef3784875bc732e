import createPurifier from 'dompurify'

const TAGS = `a b blockquote br caption code col colgroup dd del div dl dt em figcaption figure font h1 h2 h3 h4 h5 h6
  hr i img ins li ol p pre s section small span strike strong sub sup table tbody td tfoot th thead tr u ul`.split(/\s+/)

const ADDRESSES = ['href', 'poster', 'src']
const PLAIN_ATTRIBUTES = 'align alt color colspan height rowspan size style title valign width'.split(' ')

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
  if (element instanceof HTMLVideoElement) return prepareFilm(element)
  const picture = element.getAttribute('src')
  if (picture === null) return
  // Pictures wait for their turn only when this stands before the address.
  element.removeAttribute('src')
  element.setAttribute('loading', 'lazy')
  element.setAttribute('src', picture)
})

function prepareFilm(film: HTMLVideoElement) {
  film.controls = true
  film.preload = 'none'
  film.setAttribute('playsinline', '')
  film.setAttribute('controlslist', 'nodownload noremoteplayback')
}

/** Makes HTML from the server safe to show. Films come through only where the page looks after them. */
export const cleanHtml = (html: string, { withFilms = false } = {}) =>
  purifier.sanitize(html, {
    ALLOWED_TAGS: withFilms ? [...TAGS, 'video', 'source'] : TAGS,
    ALLOWED_ATTR: [...ADDRESSES, ...PLAIN_ATTRIBUTES],
    ADD_URI_SAFE_ATTR: PLAIN_ATTRIBUTES,
    ALLOWED_URI_REGEXP: ADDRESS,
  })
