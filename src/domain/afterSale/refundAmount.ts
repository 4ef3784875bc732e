/** As much of a typed text as is an amount in yuan. */
export const refundAmount = (text: string) => /^\d*(\.\d{0,2})?/.exec(text)![0]
