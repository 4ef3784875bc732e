/** The server sends the same number as a number here and as text there. */
export type Id = number | string
