interface WorkCode {
  article_id: number | string
  topic_type?: number | string
}

/** What a scanned or shared code says of a work; undefined for any other text. */
export function readWorkCode(text: string): WorkCode | undefined {
  try {
    const code: Partial<WorkCode> | null = JSON.parse(text)
    return code?.article_id ? { article_id: code.article_id, topic_type: code.topic_type } : undefined
  } catch {
    return undefined
  }
}
