/*
 * Fixed content of a campaign: its goods with their gifts, and the head picture, all with
 * addresses built once when the module loads.
 */
import { settings } from '@/settings'

interface CampaignGoods {
  good_img: string
  good_title: string
  good_price: string
  store_name: string
  gift: { img: string; title: string }[]
}

/**
 * Nothing is put between the two parts, so `campaignPictures` has to bring its own closing slash.
 */
const picture = (name: string) => `${settings.campaignPictures}${name}.svg`

export const headPicture = picture('head')

export const goodlist: CampaignGoods[] = [
  {
    good_img: picture('ginseng'),
    good_title: '鹤庐 红参礼盒 10支装 补气养神 送长辈',
    good_price: '100',
    store_name: '鹤庐滋补旗舰店',
    gift: [{ img: picture('tea'), title: '云岫 酸枣仁百合茶 15袋 安神助眠' }],
  },
  {
    good_img: picture('monitor'),
    good_title: '睿衡 上臂式电子血压计 1台 在家测血压',
    good_price: '100',
    store_name: '睿衡医疗器械专营店',
    gift: [
      { img: picture('vitamin'), title: '霁禾 维生素C咀嚼片 60片 日常补充' },
      { img: picture('oil'), title: '霁禾 深海鱼油软胶囊 100粒 中老年营养' },
    ],
  },
]
