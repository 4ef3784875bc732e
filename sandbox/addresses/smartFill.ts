import type { SmartFillReply } from '../../contract/records/address'
import { pointOf } from './coordinates'
import { findRegion } from './findRegion'

const PHONE = /(?:\+?86[\s-]?)?(?<!\d)(1[3-9]\d)[\s-]?(\d{4})[\s-]?(\d{4})(?!\d)/
const HIDDEN_PHONE = /1\d{1,2}\*+\d*/g
const LABELS =
  /(?:收货人|收件人|联系人|姓名|手机号码|手机号|手机|联系电话|电话|所在地区|省市区|地区|详细地址|收货地址|收件地址|地址)\s*[:：]/g
const GAPS = /[\s,，;；、|]+/
/** People often write their name and number behind the house without a gap. */
const NAME_AT_END = /(?<=[号室楼层幢栋座])(?=[\u4e00-\u9fa5]{2,4}\n)/
const PLACE_WORDS = /[路街道巷弄号村镇乡区园苑院楼栋幢座室层店]|单元|大厦|广场|公寓/

const isName = (piece: string) => /^[\u4e00-\u9fa5·]{2,6}$/.test(piece) && !PLACE_WORDS.test(piece)

/** Takes a pasted text apart. Undefined when it names no region. */
export function readAddress(text: string): SmartFillReply | undefined {
  const plain = text.normalize('NFKC').replace(LABELS, '\n')
  const mobile = PHONE.exec(plain)?.slice(1).join('') ?? ''
  const rest = plain.replace(PHONE, '\n').replace(HIDDEN_PHONE, '\n').replace(NAME_AT_END, '\n')
  const region = findRegion(rest)
  if (!region) return undefined

  const pieces = (part: string) => part.split(GAPS).filter(Boolean)
  const [before, after] = [pieces(rest.slice(0, region.start)), pieces(rest.slice(region.end))]
  // What follows the region is a place, unless there is no better name.
  const name = [...before, ...after.slice(1), ...after].find(isName) ?? ''
  const detail = [...before, ...after].filter((piece) => piece !== name).join(' ')
  const { province, city, district } = region
  return { province, city, district, ...pointOf(region), detail, name, mobile }
}
