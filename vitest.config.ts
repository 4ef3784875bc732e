import { defineConfig, mergeConfig } from 'vitest/config'
import app from './vite.config'

export default mergeConfig(
  app,
  defineConfig({
    test: {
      include: ['tests/unit/**/*.test.ts'],
      environment: 'happy-dom',
      unstubGlobals: true,
      // Its modules import styles, which only the bundler understands.
      server: { deps: { inline: ['vant'] } },
    },
  }),
)
