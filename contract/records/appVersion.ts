/** A newer version of the app. */
export interface AppVersion {
  version: string
  /** Where to get it. */
  url: string
  /** What is new, as HTML. */
  content: string
}
