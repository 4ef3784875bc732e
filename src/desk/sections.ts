/*
 * Describes the desk's panel as data: an ordered list that pairs each heading with the Vue
 * component shown under it. The views are imported statically, so their code arrives together with
 * this list, whether a section starts unfolded or not. A new section needs both an import and an
 * entry; the imports are sorted by name, but the place of the entry in the array decides where it
 * stands.
 */
import type { Component } from 'vue'
import AfterSalesSection from './panel/AfterSalesSection.vue'
import AnchorsSection from './panel/AnchorsSection.vue'
import BluetoothSection from './panel/BluetoothSection.vue'
import ChatsSection from './panel/ChatsSection.vue'
import ClipboardSection from './panel/ClipboardSection.vue'
import DeviceSection from './panel/DeviceSection.vue'
import DistributionSection from './panel/DistributionSection.vue'
import InvitationsSection from './panel/InvitationsSection.vue'
import LaunchSection from './panel/LaunchSection.vue'
import LocationSection from './panel/LocationSection.vue'
import MerchantsSection from './panel/MerchantsSection.vue'
import NetworkSection from './panel/NetworkSection.vue'
import OrdersSection from './panel/OrdersSection.vue'
import OtherAppsSection from './panel/OtherAppsSection.vue'
import PermissionsSection from './panel/PermissionsSection.vue'
import PushSection from './panel/PushSection.vue'
import RequestsSection from './panel/RequestsSection.vue'
import SmsSection from './panel/SmsSection.vue'
import StorefrontSection from './panel/StorefrontSection.vue'
import StoresSection from './panel/StoresSection.vue'
import UsersSection from './panel/UsersSection.vue'

/**
 * Title and component name need not match: StoresSection stands under the heading for vouchers and
 * prizes, so look a section up by its entry. Where open is left out it is undefined, and the
 * section starts folded, as the orders do, while the test accounts start unfolded.
 */
interface Section {
  title: string
  view: Component
  /** Unfolded from the start. */
  open?: boolean
}

/** Everything on the panel, in order. */
export const sections: Section[] = [
  { title: '体验账号', view: UsersSection, open: true },
  { title: '短信验证码', view: SmsSection, open: true },
  { title: '订单', view: OrdersSection },
  { title: '售后', view: AfterSalesSection },
  { title: '卡券与奖品', view: StoresSection },
  { title: '药师咨询', view: ChatsSection },
  { title: '邀请码申请', view: InvitationsSection },
  { title: '主播申请', view: AnchorsSection },
  { title: '分销与提现', view: DistributionSection },
  { title: '商户入驻', view: MerchantsSection },
  { title: '首页弹窗与专题', view: StorefrontSection },
  { title: '手机', view: DeviceSection, open: true },
  { title: '网络', view: NetworkSection, open: true },
  { title: '权限', view: PermissionsSection },
  { title: '蓝牙与手表', view: BluetoothSection },
  { title: '位置', view: LocationSection },
  { title: '其他应用', view: OtherAppsSection },
  { title: '剪贴板', view: ClipboardSection },
  { title: '启动与唤起', view: LaunchSection },
  { title: '推送通知', view: PushSection },
  { title: '最近请求', view: RequestsSection },
]
