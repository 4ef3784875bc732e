export interface PhoneModel {
  platform: 'android' | 'ios'
  brand: string
  model: string
  /** Heights in px of what the system keeps for itself above and below the app. */
  statusBarHeight: number
  safeBottom: number
  /** Which permissions Android asks for depends on it; 0 on an iPhone. */
  androidApi: number
}

export const phoneModels: PhoneModel[] = [
  { platform: 'android', brand: 'Qingyu', model: 'QY-A70', statusBarHeight: 30, safeBottom: 0, androidApi: 33 },
  { platform: 'ios', brand: 'Apple', model: 'iPhone 12', statusBarHeight: 47, safeBottom: 34, androidApi: 0 },
  { platform: 'ios', brand: 'Apple', model: 'iPhone 8', statusBarHeight: 20, safeBottom: 0, androidApi: 0 },
]
