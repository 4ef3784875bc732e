/** How often each place has asked the phone for its permission in this run. */
const counters = {
  /** Scanner of the home search box and the short video tab. */
  refreshFlag: 0,
  /** Help and feedback. */
  refreshFlagByFb: 0,
  /** Personal data. */
  refreshFlagByUI: 0,
  /** Merchant application. */
  refreshFlagByAp: 0,
  /** Publishing of picture articles. */
  refreshFlagByPb: 0,
  /** Pharmacist chat, camera. */
  refreshFlagByAdCarame: 0,
  /** Pharmacist chat, photo album. */
  refreshFlagByAdPhone: 0,
}

export type PermissionCounter = keyof typeof counters

export const permissionRefresh = {
  counters,
  triggerRefresh(counter: PermissionCounter) {
    counters[counter] += 1
    console.debug(`${counter}更新后的值:`, counters[counter])
  },
}
