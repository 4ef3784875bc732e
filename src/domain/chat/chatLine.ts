/** One entry of a conversation as it is drawn, from top to bottom. */
export interface ChatLine {
  /** Said by nobody: small, in the middle. */
  notice?: string
  /** When it was said, on a pill above. */
  time?: string
  /** Whose message follows; without it there is a notice at most. */
  from?: 'them' | 'me'
  avatar?: string
  name?: string
  text?: string
  pictures?: string[]
  /** Comes gently, as one of several that follow each other. */
  fades?: boolean
}

/** What a panel under the input offers. One without `act` opens the emoji. */
export interface ChatTool {
  icon: string
  label: string
  act?: () => void
  /** Its panel stays open for another tap. */
  stays?: boolean
}
