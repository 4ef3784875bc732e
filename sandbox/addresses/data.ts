/*
 * Holds the addresses that sandbox users start with, by user id; someone without an entry starts
 * with an empty book.
 */
import type { AddressRecord } from '../../contract/records/address'

/**
 * The one-line `address` is left out because it is made from the other fields on reading, so the
 * two cannot disagree.
 */
export type StoredAddress = Omit<AddressRecord, 'address'>

const hangzhou = { province: '浙江省', city: '杭州市' }

/**
 * Each list has exactly one default, and ids differ across users too.
 */
export const sampleAddresses: Record<number, StoredAddress[]> = {
  1001: [
    {
      ...hangzhou,
      id: 301,
      name: '林小满',
      mobile: '13800001001',
      district: '西湖区',
      detail: '文新街道桂雨路168号桂雨里公寓3幢1单元201室',
      lng: 120.1012,
      lat: 30.2856,
      is_default: 1,
    },
    {
      ...hangzhou,
      id: 302,
      name: '林小满',
      mobile: '13800001001',
      district: '滨江区',
      detail: '长河街道江澜路66号江澜国际中心A座1208室',
      lng: 120.1905,
      lat: 30.1934,
      is_default: 0,
    },
    {
      id: 303,
      name: '王桂兰',
      mobile: '13800001013',
      province: '浙江省',
      city: '湖州市',
      district: '安吉县',
      detail: '递铺街道听竹路9号竹海人家12幢（靠近南门，请先电话联系）',
      lng: 119.6803,
      lat: 30.6392,
      is_default: 0,
    },
  ],
  1002: [
    {
      id: 311,
      name: '周大勇',
      mobile: '13800001002',
      province: '江苏省',
      city: '南京市',
      district: '鼓楼区',
      detail: '华侨路街道云台巷12号5幢302室',
      lng: 118.7702,
      lat: 32.0661,
      is_default: 1,
    },
  ],
}
