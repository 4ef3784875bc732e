/**
 * What a web page inside the app asks of the app around it. The hospital's pages name it in `action`, the platform's own
 * in `text`: "back", "jumpPage", "savePicture" and "share".
 */
export interface HostedMessage {
  action?: string
  text?: string
  /** Of a page to open. */
  url?: string
  /** To be saved. */
  imgUrl?: string
  /** To be shared. */
  scene?: string
  img?: string
  title?: string
  summary?: string
  href?: string
  /** The invitation alone shares more than web pages: the kind in the phone's own numbers, and what some kinds need. */
  type?: number
  mediaUrl?: string
  miniProgram?: Record<string, unknown>
}

/** How such a page posts to the window around it: `parent.postMessage({ hostedMessages: [{ text }] }, '*')`. */
export interface HostedPost {
  hostedMessages: HostedMessage[]
}

/**
 * The platform's own pages offer one function. `data` is "token" with the login, "modal" with true after a picture,
 * and, whenever the app shows the page, "appOnShow" with a number that is new each time or "inform" with true;
 * the latter comes with false when the page is hidden.
 */
interface HostedNews {
  data: { action: string; data: unknown }
}

/** How the app calls it: `frame.contentWindow.postMessage({ onTGAppCallBack: news }, origin)`. */
export interface HostedCall {
  onTGAppCallBack: HostedNews
}
