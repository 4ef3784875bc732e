/** A reading on its way to the server. Times are in seconds since 1970. */
export interface HealthIndicator {
  indicator_code: string
  value: number | Record<string, number | string | null>
  timestamp: number | null
}

export interface BindCheck {
  bindable: boolean
  /** Why not. */
  reason?: string
}

/** The user's watch as the server knows it. */
export interface MyDevice {
  bound: boolean
  device_mac?: string
  device_name?: string
  last_sync_time?: string
  bind_time?: string
}

/** Numbers may come as texts. */
export interface HealthCounts {
  indicator_total: number | string
  indicator_status_normal_count: number | string
  indicator_status_abnormal_count: number | string
}

interface LatestReading {
  value?: unknown
  /** In seconds or milliseconds since 1970. */
  timestamp?: number
}

/** An indicator with what belongs to it, such as the two blood pressures. */
export interface IndicatorGroup {
  indicator_code: string
  latest?: LatestReading | null
  children?: IndicatorGroup[]
}

export interface HealthLatest extends HealthCounts {
  device_name: string
  device_mac: string
  data: IndicatorGroup[]
  /** Some entries are a reading themselves. */
  indicators: (IndicatorGroup & LatestReading)[]
}

/** Words such as 偏高, 正常, 放松, 偏低 and 中等. */
export interface RatedReading {
  value: unknown
  level_name?: string
}

export interface HealthCard {
  indicator_code: string
  indicator_name: string
  latest?: RatedReading | null
  children?: { indicator_code: string; latest?: RatedReading | null }[]
}

export interface HealthCards {
  device_name?: string
  deviceName?: string
  cards: HealthCard[]
}
