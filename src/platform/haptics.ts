/** A short knock against the finger, on phones that can. */
export const knock = () => void navigator.vibrate?.(15)
