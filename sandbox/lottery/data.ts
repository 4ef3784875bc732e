/*
 * Holds the prizes that sample users have won and the rules shown beside them. Small builders give
 * a kind of prize its type, picture and extra fields, and are spread into the entries. Times are
 * kept as `daysAgo`, because the moment from which they are counted back is known only once a
 * world has begun.
 */
import { PrizeType } from '../../contract/records/prize'
import { findGoods } from '../catalogue/goods'
import { plainIcon, tileIcon } from '../pictures/icons'

export interface Prize {
  id: number
  type: number
  activity: { type: number; name: string }
  name: string
  description: string
  picture: string
  /** Of goods that the shop sells: they are sent as an order. */
  goods?: { id: number; variant: number }
  /** The name of a coupon that its winner got at once. */
  coupon?: string
  /** In fen. */
  amount?: number
}

/**
 * `claimed` and `sent` are left out instead of being false. Their times follow from the win:
 * claimed a quarter of a day later, sent a whole day later.
 */
interface SampleWinning extends Prize {
  daysAgo: number
  claimed?: true
  sent?: true
}

const wheel = { type: 1, name: '幸运大转盘' }
const memberDay = { type: 2, name: '会员日抽奖' }
const { Coupon, Goods, Plain, Cash, Balance, VirtualCard } = PrizeType

/**
 * Runs while the module loads, so goods or a variant that the catalogue lacks stop the start.
 */
const article = (id: number, variant = 0) => ({ goods: { id, variant }, picture: findGoods(id)!.variants[variant].picture })
const coupon = (name: string) => ({ type: Coupon, coupon: name, picture: tileIcon('coupon', 'coral') })
/**
 * The underscore parts yuan from fen: `8_80` is 880 fen, or 8.80 yuan.
 */
const cash = (amount: number) => ({ type: Cash, amount, picture: tileIcon('coin', 'amber') })
/**
 * Has no `goods`, so claiming it makes no order and it waits at the desk to be sent.
 */
const souvenir = { type: Goods, activity: memberDay, picture: tileIcon('gift', 'rose') }
const phoneCard = { type: VirtualCard, activity: memberDay, picture: tileIcon('chat', 'sea') }

/**
 * By user id, newest first, an order that is kept when the winnings are made. Thirty days are
 * given to claim: the umbrella 715, won 66 days ago and unclaimed, has expired, while the phone
 * card 707 at 4 days has not. Coupon 714 is older than thirty days too, but coupons are not among
 * the types that expire.
 */
export const sampleWinnings: Record<number, SampleWinning[]> = {
  1001: [
    { id: 701, type: Goods, activity: wheel, name: '霁禾秋梨膏', description: '一瓶润一秋', ...article(4033), daysAgo: 1 },
    { id: 703, activity: wheel, name: '现金红包', description: '可提现到微信零钱', ...cash(8_80), daysAgo: 2 },
    { id: 704, activity: wheel, name: '全场通用券', description: '全场可用', ...coupon('全场通用券'), daysAgo: 2 },
    { id: 705, activity: wheel, name: '血压监测专享券', description: '指定血压计可用', ...coupon('血压监测专享券'), daysAgo: 3 },
    { id: 706, activity: wheel, name: '话费充值券', description: '', ...coupon('话费充值立减券'), daysAgo: 3 },
    { id: 707, ...phoneCard, name: '视频会员月卡', description: '联系客服领取兑换码', daysAgo: 4 },
    { id: 708, ...souvenir, name: '霁禾定制保温杯', description: '500ml 不锈钢真空', daysAgo: 8, claimed: true, sent: true },
    { id: 709, ...souvenir, name: '霁禾帆布袋', description: '自然色 大号', daysAgo: 9, claimed: true },
    { id: 710, type: Balance, activity: memberDay, name: '余额红包', description: '已存入账户余额', picture: tileIcon('coin', 'leaf'), amount: 8_60, daysAgo: 18 },
    { id: 711, activity: wheel, name: '现金红包', description: '可提现到微信零钱', ...cash(1_88), daysAgo: 20, claimed: true },
    { id: 712, type: Plain, activity: memberDay, name: '健康达人徽章', description: '展示在您的个人主页', picture: plainIcon('shield', 'amber'), daysAgo: 22 },
    { id: 713, activity: wheel, name: '转盘幸运券', description: '全场可用', ...coupon('转盘幸运券'), daysAgo: 25 },
    { id: 714, activity: wheel, name: '夏日清凉券', description: '全场可用', ...coupon('夏日清凉券'), daysAgo: 48 },
    { id: 702, type: Goods, activity: wheel, name: '乳清蛋白粉', description: '增肌伴侣', ...article(3033), daysAgo: 59 },
    { id: 715, ...souvenir, name: '霁禾晴雨伞', description: '三折 防晒', daysAgo: 66 },
    { id: 716, ...phoneCard, name: '音乐会员周卡', description: '联系客服领取兑换码', daysAgo: 70 },
  ],
}

export const instructions = `<p>1. 实物奖品请在有效期内填写收货地址，逾期视为放弃。</p><p>2. 现金红包提现到已绑定的微信账户，通常几分钟内到账。</p>`
