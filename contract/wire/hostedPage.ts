/** What a web page inside the app asks of the app around it. */
export interface HostedMessage {
  action: string
  url?: string
}

/** How such a page posts to the window around it: `parent.postMessage({ hostedMessages: [{ action }] }, '*')`. */
export interface HostedPost {
  hostedMessages: HostedMessage[]
}
