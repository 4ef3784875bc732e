/** Letters and digits in groups of four, as cards print them. */
export const dealInputVal = (text: string) => plainSecret(text).match(/.{1,4}/g)?.join('-') ?? ''

/** As the server wants it. */
export const plainSecret = (text: string) => text.normalize('NFKC').replace(/[^a-z\d]/gi, '')
