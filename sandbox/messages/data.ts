/**
 * Texts for the system messages of a user's mailbox: a welcome and a list of samples from two
 * hours to 160 days old. Ages are relative and counted in hours, the unit that HOUR and DAY are
 * expressed in, so they aren't milliseconds and can't be subtracted from a timestamp as they are.
 */
const HOUR = 1
/**
 * Makes 2 * DAY equal to 48 hours.
 */
const DAY = 24 * HOUR

/**
 * Read by position, so the order of the entries counts. The page to open comes last because it may
 * be left out, as with the refund notice.
 */
type SystemSample = [title: string, content: string, hoursAgo: number, pageurl?: string]

/**
 * Kept apart from the list below, with an age of 0 and no page to open.
 */
export const welcome: SystemSample = [
  '欢迎来到霁禾健康',
  '正品好药、执业药师和健康百科都已为您准备好。先去首页看看，有不明白的随时问在线客服。',
  0,
]

/** The newest first. */
export const systemSamples: SystemSample[] = [
  ['药师提醒：降温了，常备药查一查', '家里的退热药、感冒药是否还在有效期？一分钟核对药箱，缺什么补什么。', 2 * HOUR, '/pages/goodsList/goodsList?id=11'],
  ['您的订单已发货', '您购买的商品已交给快递，请保持电话畅通。', 7 * HOUR, '/pages/order/order?status=2'],
  ['优惠券即将到期', '您有优惠券快到期了，别忘了使用。', DAY, '/pages/coupon/coupon'],
  ['积分已到账', '上次购物的积分已发放到您的账户。', 2 * DAY, '/pages/integral-mall/index/index'],
  ['购物车里的商品降价了', '部分商品正在参加满减活动，库存有限，先到先得。', 3 * DAY, '/pages/cart/cart'],
  ['等您评价', '上次购买的商品用得怎么样？写下真实感受，给别人做个参考。', 5 * DAY, '/pages/order/order?status=3'],
  ['药师已回复您的咨询', '关于降压药的服用时间，沈一舟药师给出了建议，点击查看。', 6 * DAY, '/pages/askDoctor/askDoctor?group_id=2'],
  ['本周健康科普', '换季护肺、睡个好觉、控糖生活，三个话题都有新内容，来看看大家在聊什么。', 8 * DAY, '/pages/healthScience/healthScience'],
  ['签收提醒', '您的包裹已由家人签收。药品请避光、干燥保存，儿童用药请放在孩子拿不到的地方。', 11 * DAY, '/pages/order/order?status=3'],
  ['隐私政策更新', '我们更新了隐私政策，进一步说明健康信息的使用范围和您的权利，请您查阅。', 14 * DAY, '/pages/article-detail/article-detail?id=about_privacy'],
  ['补货通知', '您关注的医用外科口罩已到货，常用规格均可购买。', 18 * DAY, '/pages/index/index'],
  ['账户安全提醒', '您的账号在新设备上登录。如果不是您本人操作，请尽快修改密码。', 23 * DAY, '/pages/login/forget/forget'],
  ['运费规则调整', '即日起，单笔满88元包邮，不足88元运费降至6元。', 28 * DAY, '/pages/article-detail/article-detail?id=302'],
  ['积分到期提醒', '您有120积分将在本月底到期，可在结算时抵扣，也可兑换好礼。', 33 * DAY, '/pages/integral-mall/index/index'],
  ['重阳节关爱长辈', '送爸妈一份安心：血压计、护膝和营养品专场，其中自营营养品满199减50元。', 41 * DAY, '/pages/index/index'],
  ['退款已到账', '您申请的退款26.80元已原路退回，请留意支付账户变动。', 47 * DAY],
  ['发票已开具', '您的普通发票已开具。抬头：个人，金额：￥68.00。', 52 * DAY, '/pages/order/order?status=3'],
  ['门店自提提醒', '您的商品已为您保留，请凭提货码在7日内到店领取。', 60 * DAY],
  ['开学季护眼课堂', '每天户外两小时，比任何护眼灯都管用。查看孩子用眼的五个好习惯。', 75 * DAY, '/pages/healthScience/healthScience'],
  ['处方审核通过', '您提交的处方已通过药师审核，商品将尽快发出。', 88 * DAY],
  ['夏季用药须知', '高温天气，栓剂和未开封的胰岛素放冰箱冷藏，不要冷冻；糖浆放阴凉处。', 110 * DAY, '/pages/healthScience/findDrug/findDrug'],
  ['服务升级公告', '急用的商品不必等快递：附近门店可自提，为您保留七日。', 131 * DAY, '/pages/article-detail/article-detail?id=302'],
  ['账号绑定成功', '您的手机号已绑定成功，今后可以用它登录和接收订单通知。', 160 * DAY],
]
