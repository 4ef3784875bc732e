export interface BargainOffer {
  /** In the catalogue; the offer goes by the same id. */
  goods: number
  /** Of the regular price, in tenths: as far as friends can bring it down. */
  rate: number
  /** Friends that it takes, the buyer included. */
  cuts: number
  /** So many had taken part before. */
  joined: number
  /** Begins at this hour of every day and ends at midnight; the others run on for days. */
  from?: number
}

const offer = (goods: number, rate: number, cuts: number, joined: number, from?: number): BargainOffer => ({
  goods,
  rate,
  cuts,
  joined,
  from,
})

export const bargainOffers = [
  offer(5006, 4, 8, 1268),
  offer(5014, 3, 6, 2045),
  offer(3039, 3.5, 5, 873),
  offer(4001, 5, 3, 1530),
  offer(5040, 6, 15, 412),
  offer(4009, 5, 8, 689),
  offer(5004, 4.5, 8, 956),
  offer(3033, 5, 10, 731),
  offer(8006, 3, 5, 1874),
  offer(7024, 4, 4, 602),
  offer(3026, 5, 6, 548, 20),
  offer(5019, 5.5, 12, 367),
  offer(4004, 6, 15, 295),
  offer(7033, 5, 6, 418),
]

export const bargainRulesText = `一、活动期间，登录后在商品页点击“立即砍价”即可发起砍价，发起时您会先为自己砍下第一刀。
二、把砍价页面分享给好友，好友打开后即可帮您砍价。每位好友对同一次砍价只能帮砍一次，每次砍下的金额随机。
三、每次砍价自发起起24小时内有效，活动提前结束的，以活动结束时间为准。
四、有效期内您可以随时按当前价购买，不必等到最低价。每次砍价限购一件。
五、提交订单后砍价即结束，请在15分钟内完成支付；订单取消或超时未支付的，剩余的砍价时间会还给您。
六、优惠券和积分可以在当前价的基础上使用，不与满减、会员价、换购同享。`
