/** Asks the app around this page for something. */
export const post = (/** @type {string} */ action, url = '') =>
  parent.postMessage({ hostedMessages: [{ action, url }] }, '*')
