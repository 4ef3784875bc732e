import type { Voucher } from '../../contract/records/voucher'
import { tileIcon } from '../pictures/icons'

interface SampleVoucher extends Voucher {
  /** Until it expires. */
  days: number
  isUsed?: true
}

const voucher = (
  id: number,
  picture: Parameters<typeof tileIcon>,
  card_name: string,
  card_content: string,
  days: number,
): SampleVoucher => ({ id, card_pic_url: tileIcon(...picture), card_name, card_content, days })

export const sampleVouchers: Record<number, SampleVoucher[]> = {
  1001: [
    voucher(901, ['monitor', 'sea'], '免费血压血糖检测', '到店出示二维码，由药师为您检测一次', 60),
    voucher(902, ['leaf', 'leaf'], '三伏贴体验券', '可在任一门店体验一次，需提前预约', 25),
    voucher(903, ['gift', 'rose'], '到店礼', '凭券领取便携药盒一个', 12),
    { ...voucher(904, ['tooth', 'teal'], '口腔检查券', '含口腔检查一次及护理建议', 40), isUsed: true },
    voucher(905, ['eye', 'indigo'], '视力筛查券', '儿童视力筛查一次', -9),
  ],
}
