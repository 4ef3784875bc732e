/** Style sheets that did not arrive. The loader of the build asks for each only once. */
const lost = new Set<HTMLLinkElement>()

addEventListener(
  'error',
  ({ target }) => {
    if (target instanceof HTMLLinkElement && target.rel === 'stylesheet') lost.add(target)
  },
  true,
)

function loadAgain(link: HTMLLinkElement) {
  lost.delete(link)
  const copy = link.cloneNode() as HTMLLinkElement
  return new Promise((settle) => {
    copy.onload = copy.onerror = settle
    link.replaceWith(copy)
  })
}

/** A page that opens after the network has come back would stand there without its looks. */
export const loadLostStyles = () => Promise.all([...lost].map(loadAgain))
