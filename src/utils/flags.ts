/** The server sends flags as numbers or as their text. */
export const isSet = (flag: number | string | boolean | null | undefined) => Number(flag) === 1
