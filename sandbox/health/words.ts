/** What the editors let nobody write. */
const refused = ['包治百病', '根治', '神药', '加微信', '代开处方', '免费领药', '赌博']

export const isRefused = (...texts: string[]) => texts.some((text) => refused.some((word) => text.includes(word)))
