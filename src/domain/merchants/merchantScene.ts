const scenes: Partial<Record<string, string>> = { 1: '入驻商', 3: '供货商' }

/** How page views name a type of merchant. */
export const merchantScene = (mch_type: string) => scenes[mch_type] ?? ''
