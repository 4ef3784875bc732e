/** A short knock against the finger, on phones that can. */
export const knock = () => void navigator.vibrate?.(15)

/** Makes itself felt in a pocket. */
export const vibrateLong = () => void navigator.vibrate?.(400)
