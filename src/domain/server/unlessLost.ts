/** Undefined when no answer came, which the request layer has told the user already. */
export const unlessLost = <R>(reply: Promise<R>): Promise<R | undefined> => reply.catch(() => undefined)
