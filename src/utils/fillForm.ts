const textsOf = (form: object) => new Map(Object.entries(form).map(([name, value]) => [name, JSON.stringify(value)]))

/** Fills a form with what the server tells, also once more later on: what the user has changed meanwhile stays. */
export function createFilling<Fields extends object>(form: Fields) {
  let begun = textsOf(form)
  return {
    /** Answers whether anything in the form is new. */
    fill(told: Fields) {
      const [now, next] = [textsOf(form), textsOf(told)]
      const news = Object.entries(told).filter(([name]) => now.get(name) === begun.get(name) && now.get(name) !== next.get(name))
      Object.assign(form, Object.fromEntries(news))
      begun = next
      return news.length > 0
    },
    /** Comes before sending: without an answer, the server may later tell what was sent to a user who has taken it back. */
    keepChanges() {
      for (const [name, text] of textsOf(form)) if (text !== begun.get(name)) begun.delete(name)
    },
  }
}
