/** A cold start begins at the start page, so the address bar must name no other. */
export function startAnew() {
  const { history, location } = window.parent
  history.replaceState(null, '', location.pathname + location.search)
  window.location.reload()
}
