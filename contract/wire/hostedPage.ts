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
}

/** How such a page posts to the window around it: `parent.postMessage({ hostedMessages: [{ text }] }, '*')`. */
export interface HostedPost {
  hostedMessages: HostedMessage[]
}

/** The platform's own pages offer one function. `data` is "token" with the login, or "modal" with true. */
export interface HostedNews {
  data: { action: string; data: unknown }
}

/** How the app calls it: `frame.contentWindow.postMessage({ onTGAppCallBack: news }, origin)`. */
export interface HostedCall {
  onTGAppCallBack: HostedNews
}
