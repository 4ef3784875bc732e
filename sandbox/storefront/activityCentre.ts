/*
 * Lays out the activity centre: a banner on top and below it a grid of tiles, one for each row of
 * the table. The tiles are computed once, when the module loads, and shared by every call of
 * `activityCentre`. Positions, widths and the height of the grid follow from the number of rows,
 * so a new activity needs nothing but its line.
 */
import type { Tone } from '../pictures/colours'
import type { GlyphName } from '../pictures/glyphs'
import { banner } from '../pictures/scenes'
import { signTile } from '../pictures/tiles'
import { block, cell, decorate, gap, opens } from './blocks'

export const ACTIVITY_CENTRE = 6

/** Every activity that runs. Those to come add their line. */
const activities: [title: string, subtitle: string, glyph: GlyphName, tone: Tone, url: string][] = [
  ['幸运大转盘', '每天免费转一次', 'wheel', 'coral', '/pages/prizeRound/prizeRound?id=1'],
  ['会员大转盘', '邀请好友 一起参加', 'wheel', 'indigo', '/pages/prizeRound/prizeRound?id=4&flag=2'],
  ['下单大转盘', '满199元 就能参加', 'wheel', 'amber', '/pages/prizeRound/prizeRound?id=5'],
  ['草药园', '种草药 换好礼', 'sprout', 'leaf', '/pages/farm/index'],
  ['邀友有礼', '多邀多得 红包不停', 'group', 'rose', '/pages/invite/invite?id=1'],
  ['好友返利', '好东西和好友分享', 'coin', 'amber', '/promotion/new_features/rebate/rebate'],
  ['组队拆红包', '三人到齐 人人有份', 'gift', 'wine', '/packet/index/index'],
  ['战士节签到', '抽健康大礼包', 'shield', 'teal', '/pages/warriorDayRegister/warriorDayRegister'],
  ['数字藏品', '收藏一枚健康勋章', 'sun', 'indigo', '/pages/digitalCollection/index'],
  ['好友砍价', '叫上好友砍到底', 'coupon', 'sea', '/promotion/bargain/index/index'],
  ['F码兑换', '限量好物 凭码购买', 'gift', 'wine', '/promotion/new_features/fexchange/fexchange'],
  ['我的F码', '查看和使用', 'coupon', 'amber', '/promotion/new_features/convert/convert'],
  ['老友专享', '凭手机号领F码', 'heart', 'rose', '/promotion/new_features/subject/subject?id=1'],
  ['摇一摇', '每天三次 摇好券', 'coupon', 'sea', '/pages/shake/shake?id=1'],
  ['健康问答', '五道题 赢好券', 'book', 'amber', '/pages/answerActivity/answerActivity?id=1'],
  ['慢病管理', '控压控糖 好物券', 'heart', 'teal', '/promotion/new_features/channel/channel?id=1'],
  ['促销专题', '买一件 送好礼', 'gift', 'coral', '/promotion/new_features/campaign/campaign'],
]

const [WIDTH, HEIGHT, SPACE] = [345, 190, 12]

/** Two in a row; a last one that is alone fills it. */
const cells = activities.map(([title, subtitle, glyph, tone, url], i) => {
  // Only a last tile in the left column is wide: of 17, the one at index 16 gets 2 × 345 + 12 =
  // 702.
  const width = i % 2 || i < activities.length - 1 ? WIDTH : 2 * WIDTH + SPACE
  // Drawn at twice the size of its cell, so 690 × 380 for a narrow tile.
  const pic_url = signTile({ title, subtitle, glyph, tone }, 2 * width, 2 * HEIGHT)
  // Index 3 lands at left 381, top 202. `face_id` follows the position too, after the banner's
  // 600, so a row put in the middle shifts the ids of those behind it, while one at the end leaves
  // them alone.
  return cell([24 + (i % 2) * (WIDTH + SPACE), Math.floor(i / 2) * (HEIGHT + SPACE), width, HEIGHT], [
    { ...opens(url, title), pic_url, face_id: 601 + i },
  ])
})

/**
 * The grid must reserve its own height: 17 tiles make 9 rows of 202, so 1818, with the space under
 * the last row included.
 */
export const activityCentre = () =>
  decorate(
    ACTIVITY_CENTRE,
    '活动中心',
    [
      block('banner', {
        style: 1,
        height: 260,
        fill: 1,
        interval: 12,
        banner_list: [
          {
            ...opens('/pages/prizeRound/prizeRound?id=1', '天天有惊喜'),
            page_url: '/pages/prizeRound/prizeRound?id=1',
            pic_url: banner({ title: '天天有惊喜', subtitle: '转一转 种一种 好礼带回家', action: '先转一次', tone: 'coral', subject: 'family' }, 1404, 520),
            face_id: 600,
          },
        ],
      }),
      block('rubik', { style: 1, space: 0, new_minHeight: Math.ceil(cells.length / 2) * (HEIGHT + SPACE), interval: 12, list: cells }),
      gap(30),
    ],
    '#fdf1ea',
  )
