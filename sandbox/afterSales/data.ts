/** Couriers that the shop takes parcels from. */
export const couriers = ['禾速快运', '云鹿快递', '青雁物流', '邮政特快']

export const warehouse = {
  re_name: '霁禾售后仓',
  re_mobile: '400-820-6618',
  re_address: '浙江省杭州市余杭区良渚街道古墩北路2680号霁禾物流园3号库',
}

/** Why goods of a supplier may be given back. */
export const supplierReasons = ['不想要了', '商品与描述不符', '质量问题', '少件或漏发', '包装破损', '其他原因']
