/*
 * Runs the form for a new or an existing address, from loading through checking to saving or
 * deleting. An existing record fills the form, and toldAt remembers when the user last got the
 * server's version. Before a save, an old version is fetched again, and the save stops if that
 * brings changes the user has not seen. Then the fields are sent through a save that can recognise
 * the same address in the user's list.
 */
import { LOGIN_ENDED } from '@contract/api/endpoint'
import type { AddressDetail } from '@contract/records/address'
import { reactive } from 'vue'
import { foundIn } from '@/domain/loading/found'
import { createLoader } from '@/domain/loading/loader'
import type { RegionNames } from '@/domain/places/districts'
import { keptRegion } from '@/domain/places/placeOfHeader'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { createRecordSave } from '@/domain/server/recordSave'
import { getData } from '@/domain/server/request'
import { clickLogin } from '@/domain/session/loginGuard'
import { storedUser } from '@/domain/session/user'
import { navigateBack, topPage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { closeAfter } from '@/utils/closeAfter'
import { createFilling } from '@/utils/fillForm'
import { isFresh } from '@/utils/isFresh'
import { deleteAddress } from './changeAddress'

/** Unknown until the user has shown the place on a map. */
type Coordinate = number | string | undefined

export interface AddressRegion extends RegionNames {
  latitude?: Coordinate
  longitude?: Coordinate
}

export interface AddressForm {
  /** 0 for a new address. */
  address_id: number
  address_position: AddressRegion
  detailAddress: string
  consignee: string
  phone_number: string
  /** 1 = the user's default address */
  addressStatus: number
  isSubmitting: boolean
}

const PAUSE = 800

/**
 * Builds a new object at each call, so that no two forms share a region that one of them may
 * change.
 */
const noRegion = (): AddressRegion => ({ province: '', city: '', district: '' })

/**
 * Gives the first problem in the order of the fields, or undefined when the form may be sent. The
 * number needs exactly 11 characters once trimmed; spaces inside it count, and nothing checks that
 * they are digits.
 */
function problemOf({ address_position, detailAddress, consignee, phone_number }: AddressForm) {
  if (!address_position.province) return '请选择地址'
  if (!detailAddress.trim()) return '请完善详细地址'
  if (!consignee.trim()) return '请填写姓名'
  return phone_number.trim().length === 11 ? undefined : '请填写正确的手机号码'
}

/**
 * \w takes away Latin letters, digits and underscores but leaves Chinese characters: 中山路12号 and
 * 中山路15号 both become 中山路号 and so count as one place.
 */
const wordsOf = (detail: string) => detail.replace(/\w/g, '')

/** Whether only a house number was corrected, or something added, such as the room. */
const isSamePlace = (detail: string, sent: string) => sent.startsWith(detail) || wordsOf(detail) === wordsOf(sent)

const createAddressSave = (id: number) =>
  createRecordSave({
    id,
    list: () => getData(apiTable.user.address_list, 'GET'),
    adapted: ['lng', 'lat', 'is_default'],
    // The place alone is not enough: name or number must agree too. A correction of one of them
    // still matches, a change of both does not.
    isSame: ({ name, mobile, detail }, sent) =>
      isSamePlace(detail, String(sent.detail)) && (name === sent.name || mobile === sent.mobile),
    // The id 0 of a new address is sent as undefined, not as an address number.
    save: (sent, id) => getData(apiTable.user.address_save, 'POST', { ...sent, address_id: id || undefined }),
  })

/**
 * What a server record may fill; the id and the submitting flag stay under the form's own control.
 */
type AddressFields = Omit<AddressForm, 'address_id' | 'isSubmitting'>

/**
 * Brings the server's names and nested region into the shape of the form. It is used for the first
 * load and for the check before a save alike.
 */
function fieldsOf({ district: region, lat, lng, detail, name, mobile, is_default }: AddressDetail): AddressFields {
  const [province, city, district] = [region.province.name, region.city.name, region.district.name]
  return {
    address_position: { province, city, district, latitude: lat, longitude: lng },
    detailAddress: detail,
    consignee: name,
    phone_number: mobile,
    addressStatus: Number(is_default),
  }
}

/** A new address starts with the place of the headers and the user's own number. */
const emptyForm = (address_id: number): AddressForm => ({
  address_id,
  address_position: (!address_id && keptRegion()) || noRegion(),
  detailAddress: '',
  consignee: '',
  phone_number: storedUser()?.binding ?? '',
  addressStatus: 0,
  isSubmitting: false,
})

export function useAddressForm(address_id: number) {
  const form = reactive(emptyForm(address_id))
  const { fill, keepChanges } = createFilling<AddressFields>(form)
  const saveAddress = createAddressSave(address_id)
  // Both live outside the reactive form, as nothing on the page is drawn from them.
  let isSaved = false
  let toldAt = 0

  const ask = () => getData(apiTable.user.address_detail, 'GET', { address_id })
  const saved = createLoader({ ask, onRecord: take })

  /** Answers whether the form still says what the user has seen. */
  function take(record: AddressDetail) {
    // fill stands first so that it runs at every load. At the first one toldAt is still 0, so
    // filling the empty form is not reported as a change made elsewhere.
    const isNews = fill(fieldsOf(record)) && toldAt > 0
    toldAt = Date.now()
    if (isNews) void showToast({ title: '地址已在别处修改，请核对后再保存' })
    return !isNews
  }

  /** Whether the user has seen what another phone may have changed meanwhile. */
  async function isCurrent() {
    // A new address has nothing on the server to compare with, and a version told a short while
    // ago is not asked for again.
    if (!address_id || isFresh(toldAt)) return true
    const reply = await answerToTap(ask())
    // Without an answer, or with the login ended, it is unknown what the server holds, so the save
    // does not go on.
    if (!reply || reply.code === LOGIN_ENDED) return false
    const record = foundIn(reply)
    // One that is gone is refused by the save itself.
    return !record || take(record)
  }

  async function saveAddressFun() {
    const title = problemOf(form)
    if (title) return void showToast({ title })
    // isSubmitting holds back taps for 800 ms after an accepted one; isSaved holds them back from
    // the server's yes until closeAfter is done.
    if (!clickLogin() || form.isSubmitting || isSaved) return
    // Taken before the first await, since another page may be on top by the time the replies are
    // in.
    const page = topPage()
    form.isSubmitting = true
    setTimeout(() => (form.isSubmitting = false), PAUSE)
    // The fields are read only after this check, as it may have refilled some of them. When it
    // did, the user has to tap again after looking them over.
    if (!(await isCurrent())) return
    keepChanges()
    const { province, city, district, latitude: lat, longitude: lng } = form.address_position
    const reply = await saveAddress({
      name: form.consignee.trim(),
      mobile: form.phone_number.trim(),
      detail: form.detailAddress.trim(),
      lng,
      lat,
      province,
      city,
      district,
      is_default: form.addressStatus,
    })
    // A refusal is told in the server's words, and the form stays open for another try.
    if (reply?.code !== 0) return void (reply && showToast({ title: reply.msg ?? '' }))
    isSaved = true
    await showToast({ title: address_id ? '修改成功' : '新建地址成功', icon: 'success' })
    await closeAfter(PAUSE, page)
    // Whoever had gone on comes back to a form that still works.
    isSaved = false
  }

  async function deleteAddressFun() {
    if (!clickLogin()) return
    const page = topPage()
    // The page closes only after a confirmed deletion; a refusal or a no to the question leaves
    // the form as it is.
    if (await deleteAddress(address_id)) await navigateBack(1, page)
  }

  return { form, saved, getAddressDetail: saved.load, saveAddressFun, deleteAddressFun }
}
