import { own } from './environment'

/**
 * Ends in "/". The only setting that the first tab needs, and hence apart from the others. A server at another address
 * than the app has to send `Access-Control-Expose-Headers: Date`, or countdowns follow the phone's clock.
 */
export const serverBase = own('SERVER_BASE', `${window.location.origin}/`)
