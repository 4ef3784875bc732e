/*
 * Runs CSS declaration values that mention rpx through the app's own rpxToCss.
 */
import type { Plugin } from 'postcss'
import { rpxToCss } from '../src/platform/rpx.ts'

export function rpxToVw(): Plugin {
  return {
    postcssPlugin: 'rpx-to-vw',
    Declaration(declaration) {
      // PostCSS visits a declaration again once its value has changed.
      if (declaration.value.includes('rpx')) declaration.value = rpxToCss(declaration.value)
    },
  }
}
