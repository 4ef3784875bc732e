import type { Plugin } from 'postcss'

const LENGTH = /(?<![\w.#-])(-?\d*\.?\d+)rpx\b/g

/** 750 rpx are the width of the window, whatever the phone. */
export function rpxToVw(): Plugin {
  return {
    postcssPlugin: 'rpx-to-vw',
    Declaration(declaration) {
      if (!declaration.value.includes('rpx')) return
      declaration.value = declaration.value.replace(LENGTH, (_, n: string) => `${+(Number(n) / 7.5).toFixed(5)}vw`)
    },
  }
}
