/**
 * Title, accent colour and payment methods of each payment app.
 */
export const paymentApps = {
  wxpay: { title: '微信支付', accent: '#07a35a', methods: ['零钱', '储蓄卡（尾号 1024）'] },
  alipay: { title: '支付宝', accent: '#1677ff', methods: ['账户余额', '储蓄卡（尾号 1024）'] },
}
