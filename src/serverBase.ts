import { own } from './environment'

/** Ends in "/". The only setting that the first tab needs, and hence apart from the others. */
export const serverBase = own('SERVER_BASE', `${window.location.origin}/`)
