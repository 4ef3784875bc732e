/** A point on the earth, in degrees. */
export interface Point {
  /**
   * Positive to the north; toMetres turns the sign round for drawing.
   */
  latitude: number
  /**
   * Positive to the east. A degree of it counts for 0.86 of a degree of latitude on the drawn map,
   * wherever the point lies.
   */
  longitude: number
}

/** What a person picks on a map. */
export interface ChosenPlace extends Point {
  /** `地图位置` for a point without a name. */
  name: string
  address: string
}

/**
 * Keeps the parts of an address apart, from the largest to the smallest, where ChosenPlace has a
 * single text.
 */
export interface Place extends Point {
  name: string
  /**
   * Shanghai and Beijing stand here as well as in `city`, so joining both fields would name them
   * twice.
   */
  province: string
  /**
   * Filled in for each entry of `places`, even where it equals the province.
   */
  city: string
  /** Empty where a city has none. */
  district: string
  /**
   * The level below the district; for Dongguan, whose district is empty, it follows the city
   * directly.
   */
  township: string
  /**
   * Holds the name only; the number has its own field.
   */
  street: string
  /**
   * Text, not a number: it carries its unit and may have two parts, as in `320弄12号`.
   */
  streetNumber: string
}

/** The known world of the simulated phone. The regions are real, the places are not. */
export const places: Place[] = [
  {
    name: '桂雨里公寓',
    latitude: 30.2856,
    longitude: 120.1012,
    province: '浙江省',
    city: '杭州市',
    district: '西湖区',
    township: '文新街道',
    street: '桂雨路',
    streetNumber: '168号',
  },
  {
    name: '江澜国际中心',
    latitude: 30.1934,
    longitude: 120.1905,
    province: '浙江省',
    city: '杭州市',
    district: '滨江区',
    township: '长河街道',
    street: '江澜路',
    streetNumber: '66号',
  },
  {
    name: '竹海人家',
    latitude: 30.6392,
    longitude: 119.6803,
    province: '浙江省',
    city: '湖州市',
    district: '安吉县',
    township: '递铺街道',
    street: '听竹路',
    streetNumber: '9号',
  },
  {
    name: '澄桥花苑',
    latitude: 31.2121,
    longitude: 121.5448,
    province: '上海市',
    city: '上海市',
    district: '浦东新区',
    township: '花木街道',
    street: '澄桥路',
    streetNumber: '320弄12号',
  },
  {
    name: '清知书院',
    latitude: 39.9839,
    longitude: 116.3152,
    province: '北京市',
    city: '北京市',
    district: '海淀区',
    township: '海淀街道',
    street: '清知路',
    streetNumber: '5号院',
  },
  {
    name: '梧桐里',
    latitude: 32.0661,
    longitude: 118.7702,
    province: '江苏省',
    city: '南京市',
    district: '鼓楼区',
    township: '华侨路街道',
    street: '梧荫路',
    streetNumber: '41号',
  },
  {
    name: '望江茶舍',
    latitude: 30.6423,
    longitude: 104.0431,
    province: '四川省',
    city: '成都市',
    district: '武侯区',
    township: '浆洗街街道',
    street: '锦里南巷',
    streetNumber: '27号',
  },
  {
    name: '南荔广场',
    latitude: 23.0207,
    longitude: 113.7518,
    province: '广东省',
    city: '东莞市',
    district: '',
    township: '南城街道',
    street: '南荔大道',
    streetNumber: '118号',
  },
  {
    name: '邕江新城',
    latitude: 22.8176,
    longitude: 108.3669,
    province: '广西壮族自治区',
    city: '南宁市',
    district: '青秀区',
    township: '新竹街道',
    street: '榕荫路',
    streetNumber: '83号',
  },
]
