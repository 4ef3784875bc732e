/*
 * Spreads made-up stores around the township centres once, on load. Lookups, cards and distances
 * all read the resulting list.
 */
import { townships } from '../geocoder/data'

/** Streets around each township's centre that have a store of the brand. */
const streets: Record<string, string[]> = {
  文新街道: ['桂雨路', '听荷路', '晚晴路', '竹径路', '双桥路'],
  长河街道: ['江澜路', '听潮路', '长汀路', '滨康里', '云帆路'],
  递铺街道: ['听竹路', '青岭路', '灵溪路'],
  花木街道: ['梧桐里', '芳汀路', '锦屏路', '白杨路'],
  海淀街道: ['银杏路', '西泉路', '书院路', '荷塘路'],
  华侨路街道: ['云台巷', '石头里', '秋水路', '清凉里'],
  浆洗街街道: ['芙蓉巷', '锦里南路', '草堂路', '浣花里'],
  南城街道: ['鸿福里', '元美路', '石竹路'],
  新竹街道: ['凤岭路', '东葛里'],
}

export interface Store {
  id: number
  name: string
  mobile: string
  address: string
  lng: number
  lat: number
}

/** In degrees; the stores lie in a ring around the centre. */
const RING = 0.012

/**
 * A store's id comes from its places in both lists: the second street of the first township is
 * 9001. Reordering either list changes ids, and an eleventh street would collide with the next
 * township.
 */
export const stores: Store[] = townships.flatMap(([lng, lat, province, city, district, township], place) =>
  (streets[township] ?? []).map((street, i, all) => {
    const angle = (i / all.length) * 2 * Math.PI
    // Each store lies further out than the last: 0.0048 degrees for the first, 0.009 for the
    // second.
    const away = RING * (0.4 + i * 0.35)
    return {
      id: 9000 + place * 10 + i,
      name: `霁禾大药房（${street.replace(/[路巷里]$/, '')}店）`,
      mobile: `400-820-${String(9000 + place * 10 + i)}`,
      address: `${province}${city === province ? '' : city}${district}${street}${18 + i * 26}号`,
      lng: lng + away * Math.cos(angle),
      lat: lat + away * Math.sin(angle),
    }
  }),
)
