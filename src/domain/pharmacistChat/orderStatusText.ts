const statusTexts: Record<number, string> = { 0: '待付款', 1: '待发货', 2: '待收货', 4: '售后' }

/** Of an order in a conversation. */
export const orderStatusText = (status: number | string) => statusTexts[Number(status)] ?? ''
