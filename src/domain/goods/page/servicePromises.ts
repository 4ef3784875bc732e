/** What the pharmacy promises about every medicine. */
export const servicePromises = [
  { title: '正品保障', content: '霁禾自营药房，统一直采，正品好药' },
  { title: '免费问诊', content: '专业药师，免费问诊（图文+视频）' },
  { title: '售后保障', content: '退货承诺：如遇包装破损、商品质量问题，支持无理由退货退款' },
  { title: '药监认证', content: '获得国家食品药品监督管理局颁发的《互联网药品交易服务资格证书》的网上药店' },
  {
    title: '不支持七天无理由退换',
    content:
      '此商品不支持7天无理由退换货（药品属于特特殊品类，根据《药品经营质量管理规范》规定，除药品质量原因外，药品一经售出,不得退换）',
  },
]
