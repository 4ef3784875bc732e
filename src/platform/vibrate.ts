/**
 * Vibrates for 15 or 400 ms where the browser can.
 */
export const vibrateShort = () => void navigator.vibrate?.(15)
export const vibrateLong = () => void navigator.vibrate?.(400)
