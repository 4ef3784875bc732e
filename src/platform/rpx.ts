/** 750 rpx are the width of the window, whatever the phone. */
export const rpxToPx = (length: number) => (length * window.innerWidth) / 750

const LENGTH = /(?<![\w.#-])(-?\d*\.?\d+)rpx\b/g

/** For inline styles, which the build does not see: `10rpx auto` becomes lengths the browser knows. */
export const rpxToCss = (style: string) => style.replace(LENGTH, (_, n: string) => `${+(Number(n) / 7.5).toFixed(5)}vw`)
