import { defineConfig, mergeConfig } from 'vitest/config'
import app from './vite.config.ts'

export default mergeConfig(
  app,
  defineConfig({
    test: {
      include: ['tests/unit/**/*.test.ts'],
      environment: 'happy-dom',
      unstubGlobals: true,
      silent: 'passed-only',
      // Shares the simulated browser's code between files, which takes a third of the time.
      pool: 'vmThreads',
      vmMemoryLimit: '1GB',
      // Its modules import styles, which only the bundler understands.
      server: { deps: { inline: ['vant'] } },
    },
  }),
)
