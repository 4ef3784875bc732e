/** A line of the conversation in which a question came about: "d" asks, "p" is the user. */
export interface OpeningLine {
  type: 'd' | 'p'
  value: string
}

/** "text" has `text`, "image" has `file`. */
export interface QuestionItem {
  type: string
  text?: string
  file?: string
}

interface QuestionEntry {
  type: 'd' | 'p'
  created_time_ms: number
  /** JSON list of items. */
  content: string
}

/** A question to a doctor, with all that was said since. */
export interface DoctorQuestion {
  /** The first one is the question itself. */
  content: QuestionEntry[]
  /** `interaction` counts the user's turns; a `status` of "c" or "p" is closed. */
  problem: { interaction: number | string; status: string }
  jh_content: OpeningLine[]
  /** Empty text while nobody has answered. */
  doctor: { name: string } | ''
}

export interface ListedQuestion {
  problem: { id: number; ask: string; created_time: string }
}
