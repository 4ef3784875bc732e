/** Good for something in the shop's stores. */
export interface Voucher {
  id: number
  card_pic_url: string
  card_name: string
  card_content: string
}

export const VoucherState = { Open: 0, Over: 1 } as const
