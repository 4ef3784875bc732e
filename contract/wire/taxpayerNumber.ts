/** As the tax office gives them to enterprises. */
export const isTaxpayerNumber = (text: string) => /^(?:[0-9A-Z]{15}|[0-9A-Z]{17,18}|[0-9A-Z]{20})$/.test(text)
