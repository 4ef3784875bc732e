/**
 * Three independent flags, so several sheets may be open at once.
 */
export interface OpenSheets {
  showCoupon: boolean
  instructions_show: boolean
  service_show: boolean
}
